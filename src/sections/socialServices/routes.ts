/**
 * Builds the paths of the social service pages, the form's beneath the section's.
 */
export const SOCIAL_SERVICES = '/pages/mall-r386/social-service'
export const ENTRUSTMENT_FORM = `${SOCIAL_SERVICES}/apply-commission`
