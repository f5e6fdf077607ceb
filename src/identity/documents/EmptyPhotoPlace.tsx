import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { Spinner } from '../../theme/Spinner';
import { dark } from '../../theme/tokens';

interface EmptyPhotoPlaceProps {
  label: string;
  /** Shows how the document is to lie. */
  guide: ImageSourcePropType;
  isRequired: boolean;
  isBusy: boolean;
  onPress: () => void;
}

/** Where a photo of a document is to come. */
export const EmptyPhotoPlace = ({ label, guide, isRequired, isBusy, onPress }: EmptyPhotoPlaceProps) => {
  const borderColor = isRequired ? dark.greenBright : 'rgba(220,230,221,0.5)';
  return (
    <EdgePressable
      accessibilityLabel={`Adicionar foto: ${label}`}
      busy={isBusy}
      clicks
      style={styles.place}
      onPress={onPress}
    >
      {CORNERS.map((corner, at) => (
        <View key={at} style={[styles.corner, { borderColor }, corner]} />
      ))}
      {isBusy ? (
        <Spinner isTold size={28} color={dark.greenBright} />
      ) : (
        <Image accessible={false} source={guide} style={styles.guide} />
      )}
    </EdgePressable>
  );
};

const R = 12;
const LINE = 2;
const CORNERS = [
  { left: 0, top: 0, borderLeftWidth: LINE, borderTopWidth: LINE, borderTopLeftRadius: R },
  { right: 0, top: 0, borderRightWidth: LINE, borderTopWidth: LINE, borderTopRightRadius: R },
  { left: 0, bottom: 0, borderLeftWidth: LINE, borderBottomWidth: LINE, borderBottomLeftRadius: R },
  { right: 0, bottom: 0, borderRightWidth: LINE, borderBottomWidth: LINE, borderBottomRightRadius: R },
];

const styles = StyleSheet.create({
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: R,
    backgroundColor: '#0B160F',
  },
  corner: { position: 'absolute', width: 26, height: 26 },
  guide: { width: 92, height: 60 },
});
