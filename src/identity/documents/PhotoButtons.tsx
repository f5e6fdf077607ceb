import Camera from 'lucide-react-native/icons/camera';
import Picture from 'lucide-react-native/icons/image';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { Icon } from '../../theme/icons';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import type { PhotoSource } from './useKycPhotoPicker';

interface PhotoButtonsProps {
  cameraTitle?: string;
  /** Of what; tells apart the buttons of several photos. */
  label: string;
  /** The photo is needed, and not there yet. */
  isNext: boolean;
  onPick: (source: PhotoSource) => void;
}

export const PhotoButtons = ({ cameraTitle = 'Tirar foto', label, isNext, onPick }: PhotoButtonsProps) => (
  <View style={styles.row}>
    <Button
      variant={isNext ? 'play' : 'quiet'}
      title={cameraTitle}
      accessibilityLabel={`${cameraTitle}: ${label}`}
      before={<Icon icon={Camera} size={17} color={isNext ? dark.text : dark.textQuiet} />}
      style={styles.button}
      textStyle={typeset.row}
      onPress={() => onPick('camera')}
    />
    <Button
      variant="quiet"
      title="Abrir galeria"
      accessibilityLabel={`Abrir galeria: ${label}`}
      before={<Icon icon={Picture} size={17} color={dark.textQuiet} />}
      style={styles.button}
      textStyle={typeset.row}
      onPress={() => onPick('gallery')}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginTop: 12 },
  button: { flex: 1, minHeight: 44, gap: 7, paddingVertical: 4, paddingHorizontal: 4 },
});
