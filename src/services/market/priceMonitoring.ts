/*
 * Lets members report prices and manage the monitoring points for which they report. Reports go
 * through `plainAdministration`, everything about points and their members through `forestRight`.
 */
import { forestRight, plainAdministration, requests } from '@/services/rest'

/**
 * The `forestRight` names are split over four blocks because each needs another way of sending.
 * Note that `handleSubmitUserInfoPriceInfo` is bound to `query`, although it adds a point.
 */
export const priceMonitoring = {
  // Reports
  ...requests(plainAdministration.command, {
    queryPriceDetectionList: '/vemra-admin/keldo/forestRight/priceMonitorRecorderList',
    handleReportPrice: '/vemra-admin/keldo/forestRight/priceMonitorRecorderrReport',
    handleUpdatePrice: '/vemra-admin/keldo/forestRight/priceMonitorRecorderrReportUpdate',
  }),

  // Monitoring points, the members that report
  ...requests(forestRight.json.get, {
    queryDetectionGoodsTypes: '/industry/priceMonitor/monitorPoint/third/getProductType',
  }),
  ...requests(forestRight.query, {
    queryIsShowPriceDetection: '/industry/priceMonitor/monitorRecorder/third/getUserInfo',
  }),
  ...requests(forestRight.json.command, {
    queryUserInfoPriceInfo: '/industry/priceMonitor/monitorPoint/third/monitorPointListByThird',
  }),
  ...requests(forestRight.json.query, {
    handleSubmitUserInfoPriceInfo:
      '/industry/priceMonitor/monitorPoint/third/addMonitorPointByWebSite',
  }),
}
