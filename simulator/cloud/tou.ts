import { refuse } from '../answer.ts'
import { pageOf } from '../home/pages.ts'
import type { Answers, World } from '../types.ts'

interface Template {
  touUserTemplateId: string
}
const templates = (world: World) => world.keep('touTemplates', (): Template[] => [])

export default {
  'POST /helvan/v1/touUserTemplate/getTouUserTemplatePage': ({ world, body }) => pageOf(templates(world), body),
  'POST /helvan/v1/touUserTemplate/getTouUserTemplateInfo': ({ world, body }) =>
    templates(world).find((one) => one.touUserTemplateId === body.touUserTemplateId) ??
    refuse('This template is not known.'),
  'POST /helvan/v1/touUserTemplate/saveTouUserTemplate': ({ world, body }) => {
    const list = templates(world)
    const index = list.findIndex((one) => one.touUserTemplateId === body.touUserTemplateId)
    if (index < 0) list.push({ ...body, touUserTemplateId: String(list.length + 1) })
    else list[index] = body
    return true
  },
} satisfies Answers
