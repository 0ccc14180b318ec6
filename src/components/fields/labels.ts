/** A row's label as the heading of its pop-up: without the colon that many labels end in. */
export function titleOf(label: string): string {
  return label.replace(/[:：]\s*$/, '')
}
