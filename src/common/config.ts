/**
 * The settings of one deployment, built once when the app loads. Addresses and keys have no
 * built-in value: they come from the build's environment (see .env.example).
 */

const env = import.meta.env

/** A setting that holds a server's root; a root on the app's own origin may be written as a path. */
export function rootSetting(value: string | undefined): string {
  if (!value) return ''
  return new URL(value, location.origin).href.replace(/\/$/, '')
}

const URL_WEB_ROOT = rootSetting(env.VITE_URL_WEB_ROOT)

function serverPaths(root: string, linkSymbol: '&' | '?') {
  const apiRoot = `${root}/torvel-service`
  return {
    URL_WEB_ROOT: root,
    URL_API_ROOT: apiRoot,
    /** The token of the captcha follows. */
    URL_API_CAPTCHA: `${apiRoot}/captcha${linkSymbol}value=`,
    /** "path=" and the stored path of a picture follow. */
    IMG_API_ROOT: `${apiRoot}/upload/gp_read_path${linkSymbol}`,
    URL_UPLOAD: `${apiRoot}/upload`,
    URL_UPLOAD_AVATAR: `${apiRoot}/upload/avatar`,
    /** "USERID=" and the member's id follow. */
    URL_DOWNLOAD_AVATAR: `${apiRoot}/upload/getImg/&`,

    // Paths behind URL_UPLOAD
    CHAT_IMG_PATH: `/common_read${linkSymbol}path=`,
    /** The kind of the file follows. */
    IMG_UPLOAD: `/gp${linkSymbol}extend=`,
    IMG_PATH: `/gp_read${linkSymbol}`,

    /** Joins the first parameter to a path of the file service. */
    URL_LINK_SYMBOL: linkSymbol as string,

    // No page reads this.
    URL_DOWNLOAD: `${apiRoot}/upload/read?path=`,
  }
}

const IS_DEV_MODE = env.VITE_IS_DEV_MODE === 'true'

export const $conf = Object.freeze({
  BUILD_DATE: '2025-12-19',
  APP_FLAG: 'mall',
  MARKET_NAME: '翠屏汇',
  MARKET_TITLE: '翠屏汇',

  ...(IS_DEV_MODE
    ? serverPaths(rootSetting(env.VITE_DEV_ROOT), '?')
    : serverPaths(URL_WEB_ROOT, '&')),
  /** The administration service's picture upload, behind URL_WEB_ROOT. */
  ZIRO_IMG_UPLOAD: '/api/vemra-admin/common/frontupload',
  URL_NO_IMG: '/static/img/no_img.jpg',
  /** A warning that the sign-in page shows, if there is one. */
  DICT_RiskWarning: env.VITE_RISK_WARNING ?? '',
  API_QUERY_PAGESIZE: 20,
  SMS_COUNT_DOWN: 60,
  LOGIN_TITLE_VISIBLE: true,
  SEND_SMS_MARKETCODE: '',

  // Fund account. The 1.0 signing is tested before the 2.0 one.
  IOMONEYMODE_PAY: false,
  IOMONEYMODE_10: true,
  IOMONEYMODE_20: false,
  IOMONEY_SYSID: 'S50',

  MAP_AMAP_WEIXIN_KEY: env.VITE_MAP_AMAP_WEIXIN_KEY ?? '',
  MAP_AMAP_WEB_KEY: env.VITE_MAP_AMAP_WEB_KEY ?? '',
  MAP_KEY: env.VITE_MAP_AMAP_WEB_KEY ?? '',

  // No page reads these. The colours that the app shows stand in styles/theme.css.
  VERSION_NAME: APP_VERSION,
  URL_IM: rootSetting(env.VITE_URL_IM).replace(/^http/, 'ws'),
  IS_DEV_MODE,
  SYS_ID: '1022',
  MARKET_ID: 'R386',
  URL_QUOTES_ROOT: `${URL_WEB_ROOT}/goMarket/`,
  URL_CUSTOMER_SERVICE: '',
  API_ORDER_MAXCOUNT: 15,
  APP_LOGIN_FORCE: false,
  WX_SHARE_USED: true,
  BANNER_COUNT: 3,
  QUOTES_NEED_REQUEST_DETAIL: false,
  IOMONEY_TIME_START: '09:30',
  IOMONEY_TIME_END: '15:30',
  IOMONEY_INTERNAL_TRANSFER: false,
  THEME_PRIMARY_COLOR: '#3dbd51',
  THEME_SECONDARY_COLOR: '#3dbd51',
  THEME_ACCENT_COLOR: '#12baf7',
  THEME_BACKGROUND_COLOR: '#f5f5f5',
  THEME_TAB_TEXT_COLOR: '#999999',
  THEME_TAB_SELECT_COLOR: '#333333',
  THEME_TAB_BACKGROUND_COLOR: '#ffffff',
  THEME_NAV_TEXT_COLOR: 'black',
  THEME_NAV_BACKGROUND_COLOR: '#ffffff',
  MAP_AMAP_ANDROID_KEY: env.VITE_MAP_AMAP_ANDROID_KEY ?? '',
})

/** The province in which the platform works. */
export const province = Object.freeze({
  /** Its two-digit division code. */
  code: env.VITE_PROVINCE_CODE ?? '',
  name: env.VITE_PROVINCE_NAME ?? '',
})

/** Who runs the platform, as undertakings and rules notices name them. */
export const exchange = Object.freeze({
  name: env.VITE_EXCHANGE_NAME ?? '',
  /** Its web address and its support numbers, as they are to be read. */
  site: env.VITE_EXCHANGE_SITE ?? '',
  phones: env.VITE_EXCHANGE_PHONES ?? '',
  financePlatform: `${province.name}林业金融服务平台`,
})

/** Longitude and latitude of a setting written with a comma between them. */
function pointSetting(value = ''): [longitude: string, latitude: string] {
  const [longitude = '', latitude = ''] = value.split(',')
  return [longitude, latitude]
}

export const mapSettings = Object.freeze({
  /** Base tiles: "/zoom/column/row.jpeg" follows, rows counted from the top. */
  tileUrl: rootSetting(env.VITE_MAP_TILE_URL),
  /** Label tiles: the same follows, rows counted from the bottom. */
  tileLabelUrl: rootSetting(env.VITE_MAP_TILE_LABEL_URL),
  /** Where a map without a position of its own is centred. */
  defaultCenter: pointSetting(env.VITE_MAP_DEFAULT_CENTER),
  /** Where the point picker begins when it is opened without a position. */
  defaultPickPosition: pointSetting(env.VITE_MAP_DEFAULT_PICK_POSITION),
  geocodeToken: env.VITE_GEOCODE_TOKEN ?? '',
  reverseGeocoderRoot: rootSetting(env.VITE_REVERSE_GEOCODER_ROOT),
  addressTipsUrl: rootSetting(env.VITE_ADDRESS_TIPS_URL),
})
