import { computed, shallowRef, watchEffect } from 'vue'
import { ifAny } from '@/common/answers'
import { same } from '@/common/codes'
import { endFailure, silently } from '@/common/failures'
import { listOf } from '@/common/replies'
import type { Association } from '@/sections/industry/associations/register'
import { $mallR386 } from '@/services/market'
import type { Application, ApplicationRow } from './application'

/**
 * The row in which an application's association is chosen. Openers name one by its id, its name or
 * both; the entry that matches completes the record, whichever of the two is there first.
 */
export function useAssociationChoice(form: Application) {
  const guilds = shallowRef<Association[]>([])
  async function load() {
    const asked = $mallR386.queryAssociationList({ current: 1, pageSize: 100 })
    guilds.value = listOf(await ifAny(asked, ({ rows }) => rows, silently))
  }
  load().catch(endFailure)

  const chosen = computed(
    () =>
      guilds.value.find(({ associationId }) => same(associationId, form.associationId)) ??
      guilds.value.find(({ associationName }) => associationName === form.associationName),
  )
  watchEffect(() => {
    if (!chosen.value) return
    form.associationId = chosen.value.associationId
    form.associationName = chosen.value.associationName
  })

  const row: ApplicationRow = {
    label: '行业协会：',
    field: 'associationId',
    star: true,
    hint: '选择协会',
    choices: () =>
      guilds.value.map(({ associationId, associationName }) => ({
        label: associationName,
        value: associationId,
      })),
    props: { load },
  }
  return { row, isListed: () => chosen.value !== undefined }
}
