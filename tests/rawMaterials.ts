/** What the journeys of raw materials share. */

export const RAW = 'pages/mall-r386/raw-material'

export const [LIN, LVLING, ZHOU] = ['13800000001', '13800000002', '13800000004']
