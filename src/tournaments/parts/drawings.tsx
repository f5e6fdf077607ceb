import { Image, type ImageSourcePropType } from 'react-native';

interface DrawingProps {
  size: number;
  accessibilityLabel?: string;
}

const drawn = (source: ImageSourcePropType) =>
  function Drawing({ size, accessibilityLabel }: DrawingProps) {
    return (
      <Image
        source={source}
        accessible={accessibilityLabel !== undefined}
        accessibilityLabel={accessibilityLabel}
        style={{ width: size, height: size }}
      />
    );
  };

export const Padlock = drawn(require('../../../assets/tournaments/cadeado.png'));
export const Gift = drawn(require('../../../assets/tournaments/presente.png'));
