/** Goods of the companion app and of the direct-supply mall. Each list has its own shape. */
import { success } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { pictureAddress, samplePicture } from '../platform/samplePictures.ts'

const GOODS: [name: string, price: string, picture: string][] = [
  ['杉木规格材', '2350.00', 'sawn-timber'],
  ['毛竹原竹', '18.50', 'bamboo-poles'],
  ['造纸木片', '420.00', 'wood-chips'],
  ['一级松脂', '10800.00', 'resin'],
  ['干香菇', '96.00', 'mushrooms'],
  ['薄皮核桃', '28.00', 'walnuts'],
]

const COMPANION = '/platform/companion'

export const companionGoods: Subject = {
  paths: {
    /** The pictures follow the root of the companion's server. */
    [`${COMPANION}/app/product/list`]: () =>
      success({
        items: GOODS.map(([cname, price, picture]) => ({
          cname,
          price,
          pic_url: `/pictures/${picture}.jpg`,
        })),
      }),
    [`${COMPANION}/pictures/:name`]: ({ name }) => samplePicture(name),
    '/platform/element-trade-api/supplyinfo/selectSupplyByClass': () =>
      GOODS.map(([warename, price, picture]) => ({
        warename,
        price,
        pictureurl: pictureAddress(picture),
      })),
  },
}
