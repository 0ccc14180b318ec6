/** The two pictures of a section's tab, by their place in public/static without the ending. */
export const tabIcons = (name: string) => ({
  icon: `/static/${name}.png`,
  selectedIcon: `/static/${name}HL.png`,
})
