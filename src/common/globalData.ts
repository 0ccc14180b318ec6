/** Records that pages and transports share while the app runs. */
export const globalData = {
  isAndroid: false,
  /** The industry record that the manager page hands to the application page; {} for a new one. */
  item: {} as Record<string, unknown>,
  /** The association member that the manager page hands to the editor. */
  guild: {} as Record<string, unknown>,
  /** No network dialog is showing. */
  canNetErrPop: true,
}
