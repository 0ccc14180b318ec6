/*
 * Writes a long conversation straight into the sandbox's messages, then opens it on a slow phone
 * and pages back to its first message. The same open chat then serves to time an arriving message
 * and typing, so the order of the steps matters.
 */
import { addressOf, AIMS, busyWith, newPhone, timeOfLetter } from '../phone'
import type { Figure } from '../phone'
import { say } from '../../../sandbox/subjects/messages/conversations.ts'

const [LIN, ZHOU] = ['38600001', '38600004']
const MESSAGES = 500

const textOf = (number: number) => `第${number}条：这片杉木林的面积和四至都核对过了吗？`

function write(number: number) {
  const [from, to] = number % 2 === 0 ? [ZHOU, LIN] : [LIN, ZHOU]
  return say(from, to, { TYPE: 'text', CONTENT: textOf(number) })
}

/** A conversation of 500 messages, read back to its beginning. */
export async function measure(): Promise<Figure[]> {
  for (let number = 1; number <= MESSAGES; number++) write(number).isRead = true
  const phone = await newPhone('13800000001')
  const { page } = phone
  // By selector: a search by text or role would keep the phone busier than the app does.
  const held = (count: number) => page.locator(`.message:nth-child(${count})`).waitFor()
  const older = page.locator('button.list-top')

  await page.goto(addressOf('chat/http-chat-list'))
  await page.getByRole('button', { name: '周雨禾' }).tap()
  let olderPage = 0
  // The chat opens with its latest 20 messages and each click adds 20, from 40 up to 500. Only the
  // last and heaviest click is kept in `olderPage`.
  for (let count = 40; count <= MESSAGES; count += 20) {
    await older.waitFor()
    olderPage = await busyWith(phone, () => older.dispatchEvent('click').then(() => held(count)))
  }
  const arrival = await busyWith(phone, () => {
    // An even number makes ZHOU the sender, so 502 arrives from the other side, though it is the
    // 501st message in the list.
    write(MESSAGES + 2)
    return held(MESSAGES + 1)
  })
  await page.locator('.chat-box textarea').tap()
  const typed = await timeOfLetter(phone)
  await page.context().close()
  return [
    { name: `older messages, up to the ${MESSAGES}th`, value: olderPage, aim: AIMS.step },
    { name: 'a new message below them', value: arrival, aim: AIMS.step },
    { name: 'a letter in that chat', value: typed, aim: AIMS.letter },
  ]
}
