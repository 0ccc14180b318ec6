/*
 * Holds the state of a board with three tabs over two paged lists. The newest and popular tabs
 * share one list, whose request depends on the tab, while the common questions have their own.
 * Pages of both lists pass through `afterWords`, which holds them back until the reading of the
 * words has ended. Masking is left to whoever takes `words` from here.
 */
import { ref } from 'vue'
import { ifAny } from '@/common/answers'
import { endFailure } from '@/common/failures'
import type { ServerRecord } from '@/common/records'
import { listOf } from '@/common/replies'
import { usePagedList } from '@/components/list/usePagedList'
import { showToast } from '@/host/dialogs'
import { onPageShow } from '@/host/pageHooks'
import { $mallR386 } from '@/services/market'
import { recordsOf } from '@/services/recordPages'
import type { CommonQuestion, Question } from './questions'

const [NEWEST, POPULAR, COMMON] = ['1', '2', '3']

export const BOARD_TABS = [
  { text: '最新问答', value: NEWEST },
  { text: '热门问答', value: POPULAR },
  { text: '常见问题', value: COMMON },
]

/** The two lists of the question board, and the words that their titles must not show. */
export function useBoard() {
  const tab = ref<string>(NEWEST)
  const showsCommon = () => tab.value === COMMON
  const words = ref<string[]>([])
  let wordsAsked: Promise<unknown> | undefined

  async function readWords(): Promise<void> {
    const asked = $mallR386.getSensitiveWord({ current: 1, size: 100 })
    const records = await ifAny(asked, ({ data }) => data?.records, showToast, '错误')
    words.value = listOf(records).map(({ sensitiveWord }) => sensitiveWord)
  }

  /** Rows wait for the words, or they would show unmasked for a moment. */
  async function afterWords<Row>(asked: Promise<ServerRecord>) {
    // The rows are awaited first and `wordsAsked` is looked up only afterwards, so a request begun
    // just before the words were asked for still waits for them.
    const page = await recordsOf<Row>(asked)
    await wordsAsked
    return page
  }

  const questions = usePagedList<Question>({
    load: (current) =>
      afterWords(
        $mallR386.questionListQuery({
          current,
          newSort: tab.value === NEWEST ? '1' : '',
          popuSort: tab.value === POPULAR ? 'popu' : '',
        }),
      ),
    pageSize: 10,
    idOf: ({ id }) => id,
    // The exact opposite of the condition for `common`, so one list is active on each tab.
    active: () => !showsCommon(),
  })
  const common = usePagedList<CommonQuestion>({
    load: (current) => afterWords($mallR386.questionListQuery1({ current })),
    pageSize: 10,
    idOf: ({ id }) => id,
    active: showsCommon,
  })

  onPageShow(() => {
    void questions.refresh()
    void common.refresh()
    // Set in the same run as the two refreshes, before their answers can arrive. The catch keeps a
    // failed reading from failing the lists too; `words` then holds what it had.
    wordsAsked = readWords().catch(endFailure)
  })

  function choose(value: string): void {
    // Must come first, since `showsCommon` and the request for questions both read the tab. Newest
    // and popular share their rows, so that list starts anew when the order changes.
    tab.value = value
    void (showsCommon() ? common.refresh() : questions.startAnew())
  }

  return { tab, choose, showsCommon, questions, common, words }
}
