import { DOMINO_IMAGES } from '../../dominoImages';

/** Fetched together with the table's script, and held: a browser forgets pictures that nobody shows. */
export const HELD = Object.values(DOMINO_IMAGES).map((source) => {
  const picture = new Image();
  picture.src = (source as { uri: string }).uri;
  return picture;
});

export const DominoImagePreloader = () => null;
