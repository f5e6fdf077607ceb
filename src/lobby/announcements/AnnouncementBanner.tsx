import { Image, StyleSheet } from 'react-native';
import { Spinner } from '../../theme/Spinner';
import { radius } from '../../theme/tokens';

interface Props {
  uri: string;
  /** Null until the size of the picture is known. */
  size: { width: number; height: number } | null;
  onError: () => void;
}

export const AnnouncementBanner = ({ uri, size, onError }: Props) =>
  size ? (
    <Image
      source={{ uri }}
      resizeMode="contain"
      accessibilityIgnoresInvertColors
      style={[styles.banner, size]}
      onError={onError}
    />
  ) : (
    <Spinner style={styles.placeholder} />
  );

const styles = StyleSheet.create({
  banner: { alignSelf: 'center', borderRadius: radius.md },
  placeholder: { alignSelf: 'center', width: 48, height: 48 },
});
