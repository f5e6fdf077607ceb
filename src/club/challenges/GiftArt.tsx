import { Image } from 'react-native';

/** A reward without a picture of its own. */
export const GiftArt = ({ size }: { size: number }) => (
  <Image
    source={require('../../../assets/club/grande-presente.png')}
    accessible={false}
    style={{ width: size, height: size }}
  />
);
