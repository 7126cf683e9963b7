/*
 * Changes the operator's record of a charger in place, so the QR text set here shows in the next
 * real-time data.
 */
import { type Operations, yes } from '../operation.ts'
import { operatorOf } from '../operator.ts'

export default {
  OCPPServerAndChargerId({ world, device, fields }) {
    const { OCPPServer: server, OCPPChargerId: id } = JSON.parse(fields.data!)
    return (Object.assign(operatorOf(world, device.sn), { server, id }), yes)
  },
  QRContentSet: ({ world, device, fields }) => (
    (operatorOf(world, device.sn).display = JSON.parse(fields.data!).value),
    yes
  ),
} satisfies Operations
