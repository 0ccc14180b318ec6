/** Records that pages and transports share while the app runs. */
export const globalData = {
  isAndroid: false,
  /** The association member that the manager page hands to the editor. */
  guild: {} as Record<string, unknown>,
  /** No network dialog is showing. */
  canNetErrPop: true,
}
