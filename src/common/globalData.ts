/** Records that pages and transports share while the app runs. */
export const globalData = {
  isAndroid: false,
  /** No network dialog is showing. */
  canNetErrPop: true,
}
