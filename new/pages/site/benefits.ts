/*
 * Describes the rows for a site's totals and for what it saves the environment; each row names a
 * field, its label and its unit, and may bring its own format.
 */
import { Fuel, Leaf, Pickaxe, TreeDeciduous } from '@lucide/vue'
import type { Row } from '../../../components/displayTable.ts'
import { formatByUS, valueTrans } from '../../../components/format.ts'

export const totals: Row[] = [
  { key: 'yieldTotal', name: 'hcSec.envWords2', unit: 'kWh', format: valueTrans },
  {
    key: 'incomeTotal',
    name: 'hcSec.envWords3',
    // The currency differs by site, so the unit is taken from the record that holds the value, not
    // from the row.
    format: (value, _, { currencyCode }) => ({ value: formatByUS(value, 2), unit: currencyCode }),
  },
  { key: 'siteDays', name: 'hcSec.envWords4', unit: 'unit.days' },
]

export const savings: Row[] = [
  { key: 'carbonReduce', name: 'hcSec.coReduction', unit: 'unit.ton', format: valueTrans, icon: Leaf },
  {
    key: 'treePlant',
    name: 'hcSec.equPlanted',
    unit: 'unit.trees',
    // A format returns value and unit together, so the row's own unit is handed back unchanged.
    format: (value, unit) => ({ value: formatByUS(value, 1), unit }),
    icon: TreeDeciduous,
  },
  { key: 'gasolineSave', name: 'hcSec.savePetrol', unit: 'unit.liters', format: valueTrans, icon: Fuel },
  { key: 'coalSave', name: 'hcSec.saveCoal', unit: 'unit.ton', format: valueTrans, icon: Pickaxe },
]
