/** Records that pages and transports share while the app runs. */
export const globalData = {
  /** No network dialog is showing. */
  canNetErrPop: true,

  // No page reads this; the home tab sets it.
  isAndroid: false,
}
