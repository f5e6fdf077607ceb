import { Image as Picture } from 'react-native';
import { DOMINO_IMAGES } from '../../tiles/dominoImages';

/** Fetched together with the table's script, and held: a browser forgets pictures that nobody shows. */
export const HELD = Object.values(DOMINO_IMAGES).map((source) => {
  const picture = new Image();
  picture.src = (source as { uri: string }).uri;
  return picture;
});

// React Native's own picture shows in its first frame only what it has fetched before.
for (const { uri } of [
  require('../../../../assets/images/table-felt.jpg'),
  require('../../../../assets/images/felt-watermark.png'),
  require('../../../../assets/images/background.jpg'),
  require('../../../../assets/images/background-wide.jpg'),
])
  Picture.prefetch(uri).catch(() => undefined);

export const DominoImagePreloader = () => null;
