/** The app's one lasting connection to a server. A browser sends no headers of ours with it. */

/** How long the opening may take, in ms. */
const TIMEOUT = 60_000
const NORMAL_CLOSURE = 1000

export interface SocketEvents {
  opened: () => unknown
  frame: (text: string) => unknown
  /** Told once, whoever or whatever has ended it, also if it never opened. Nothing follows. */
  ended: () => unknown
}

export interface Socket {
  /** Tells whether the text has left. */
  send: (text: string) => boolean
  close: () => void
}

let current: Socket | undefined

/** Ends the connection before it, if there is one. */
export function openSocket(url: string, { opened, frame, ended }: SocketEvents): Socket {
  current?.close()
  const connection = new WebSocket(url)
  const timer = setTimeout(close, TIMEOUT)
  const socket = { send, close }
  const isCurrent = () => current === socket
  current = socket

  function send(text: string): boolean {
    const isOpen = connection.readyState === WebSocket.OPEN
    if (isOpen) connection.send(text)
    return isOpen
  }

  function close(): void {
    if (!isCurrent()) return
    current = undefined
    clearTimeout(timer)
    connection.close(NORMAL_CLOSURE)
    ended()
  }

  connection.addEventListener('open', () => {
    clearTimeout(timer)
    if (isCurrent()) opened()
  })
  connection.addEventListener('message', ({ data }) => isCurrent() && frame(String(data)))
  connection.addEventListener('error', close)
  connection.addEventListener('close', close)
  return socket
}
