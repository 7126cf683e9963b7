/*
 * Puts operator and QR code first, and drops the later OCPP section so that they don't appear
 * twice.
 */
import { section } from '../../device/rows.ts'
import settings from './evTwoSettings.ts'
import { operator, qrCode } from './ocpp.ts'

export default [section('', [operator, ...qrCode]), ...settings.filter(({ label }) => label !== '=OCPP')]
