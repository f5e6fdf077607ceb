import { Image } from 'react-native';

/** The seal of a day that is done. */
export const StampArt = ({ size }: { size: number }) => (
  <Image
    source={require('../../../assets/club/selo.png')}
    accessible={false}
    style={{ width: size, height: size }}
  />
);
