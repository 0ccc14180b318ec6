/** Draws maps. This module brings the map engine along: import it when there is a map to show. */
import { defaults as defaultControls } from 'ol/control/defaults'
import { mouseOnly } from 'ol/events/condition'
import { defaults as defaultInteractions } from 'ol/interaction/defaults'
import DragPan from 'ol/interaction/DragPan'
import TileLayer from 'ol/layer/Tile'
import OlMap from 'ol/Map'
import Overlay from 'ol/Overlay'
import { useGeographic } from 'ol/proj'
import XYZ from 'ol/source/XYZ'
import View from 'ol/View'
import { mapSettings } from '@/common/config'
import type { LngLat } from './coordinates'

// The map is asked and answers in degrees, while tiles are drawn as they come, which is fast.
useGeographic()

export interface Marker {
  position: LngLat
  label?: string
  /** A picture of a pin whose point is the middle of its lower edge. */
  picture?: string
}

export interface DrawnMap {
  show: (center: LngLat, zoom: number) => void
  setMarkers: (markers: Marker[]) => void
  remove: () => void
}

interface MapOptions {
  /** The map stands amid a page: one finger moves the page, two fingers move the map. */
  inPage: boolean
  onTap: (position: LngLat) => void
}

const MAX_ZOOM = 18

export function drawMap(element: HTMLElement, { inPage, onTap }: MapOptions): DrawnMap {
  const map = new OlMap({
    target: element,
    layers: tileLayers(),
    controls: defaultControls({
      attribution: false,
      rotate: false,
      zoomOptions: { zoomInTipLabel: '放大', zoomOutTipLabel: '缩小' },
    }),
    interactions: inPage ? interactionsInPage() : defaultInteractions({ pinchRotate: false }),
  })
  map.on('singleclick', ({ coordinate }) => onTap([coordinate[0]!, coordinate[1]!]))
  return {
    show: (center, zoom) => map.setView(new View({ center, zoom, maxZoom: MAX_ZOOM })),
    setMarkers(markers) {
      map.getOverlays().clear()
      for (const marker of markers) map.addOverlay(overlayOf(marker))
    },
    remove: () => map.dispose(),
  }
}

export function tileLayers(): TileLayer<XYZ>[] {
  const { tileUrl, tileLabelUrl } = mapSettings
  return [`${tileUrl}/{z}/{x}/{y}.jpeg`, `${tileLabelUrl}/{z}/{x}/{-y}.jpeg`].map(
    (url) => new TileLayer({ source: new XYZ({ url, maxZoom: MAX_ZOOM }) }),
  )
}

function interactionsInPage() {
  const withTwoFingers: DragPan = new DragPan({
    condition: (event) => mouseOnly(event) || withTwoFingers.getPointerCount() === 2,
  })
  const others = defaultInteractions({ dragPan: false, pinchRotate: false, mouseWheelZoom: false })
  others.push(withTwoFingers)
  return others
}

function overlayOf({ position, label = '', picture = '/static/icon/location.png' }: Marker) {
  const element = document.createElement('figure')
  element.className = 'map-marker'
  const caption = document.createElement('figcaption')
  caption.textContent = label
  const pin = document.createElement('img')
  pin.src = picture
  pin.alt = ''
  element.append(caption, pin)
  return new Overlay({ position, element, positioning: 'bottom-center', stopEvent: false })
}
