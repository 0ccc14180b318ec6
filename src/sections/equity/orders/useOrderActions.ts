import { ref } from 'vue'
import type { Code } from '@/common/codes'
import { pause } from '@/common/pause'
import { readAgainIfUnknown } from '@/components/form/unknownOutcome'
import type { RowButton } from '@/components/list/RowCard.vue'
import { useAction } from '@/components/page/useAction'
import type { Order } from './orders'

export interface OrderCommand {
  question: string
  send: (orderId: Code) => Promise<unknown>
  toast: string
}

export interface OrderAction<Row = Order> {
  text: string
  shown: (order: Row) => boolean
  leads?: RowButton['leads']
  /** A request, or a function that opens a page or a pop-up. */
  does: OrderCommand | ((order: Row) => unknown)
}

/** What the page does once an order has changed. */
export interface Sequel {
  /** Reads the page's orders again. */
  reload: () => unknown
  /** For the detail of an order: the list below it is out of date too. */
  reloadsBelow?: boolean
  /** The page goes back instead of reading again. */
  leaves?: boolean
}

const READING_TIME = 1500

/** The options of an action that changes an order. Its lock holds until the screen shows the change. */
export function changeOptions(toast: string, sequel: Sequel, tidyUp?: () => void) {
  const { reload, reloadsBelow, leaves } = sequel
  return {
    toast: { text: toast, icon: 'success' as const, duration: 2000 },
    reloadsBelow,
    failed: readAgainIfUnknown(() => {
      tidyUp?.()
      return reload()
    }),
    async after() {
      await pause(READING_TIME)
      tidyUp?.()
      if (!leaves) await reload()
    },
    back: leaves ? 0 : undefined,
  }
}

/** Gives the buttons of an order by a table of actions. One request of a page runs at a time. */
export function useOrderActions<Row extends Order = Order>(
  actions: OrderAction<Row>[],
  sequelOf: (command: OrderCommand) => Sequel,
): (order: Row) => RowButton[] {
  const lock = ref(false)

  const useCommand = (command: OrderCommand) =>
    useAction<Row>({
      lock,
      ask: () => command.question,
      run: ({ ORDERID }) => command.send(ORDERID),
      ...changeOptions(command.toast, sequelOf(command)),
    })

  const buttons = actions.map(({ does, ...button }) => ({
    ...button,
    run: typeof does === 'function' ? does : useCommand(does),
  }))

  return (order) =>
    buttons
      .filter(({ shown }) => shown(order))
      .map(({ text, leads, run }) => ({ text, leads, run: () => run(order), disabled: lock.value }))
}
