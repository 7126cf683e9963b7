const codes =
  'en_US zh_CN nl_NL de_DE pl_PL pt_BR ja_JP fr_FR es_ES tr_TR ru_RU it_IT cs_CZ lt_LT uk_UA bg_BG fi_FI ka_GE ro_RO sk_SK hu_HU th_TH sv_SE vi_VN da_DK pt_PT'

/** The languages that the app offers, with their own names. */
export const languages = Object.fromEntries(
  codes.split(' ').map((code) => {
    const tag = code.replace('_', '-')
    return [code, new Intl.DisplayNames(tag, { type: 'language' }).of(/^(pt|zh)/.test(code) ? tag : tag.slice(0, 2))!]
  }),
)
