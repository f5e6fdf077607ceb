import Camera from 'lucide-react-native/icons/camera';
import type { StyleProp, ViewStyle } from 'react-native';
import { viewCapture } from '../platform/viewCapture';
import { EdgePressable } from '../theme/EdgePressable';
import { Icon } from '../theme/icons';
import { useMomentsEnabled, useMomentsStore } from './moments.store';

/** Whether this build can take pictures of a view, and this player can keep them. */
export const useMomentCaptureAvailable = (): boolean => useMomentsEnabled() && viewCapture !== null;

interface MomentCaptureButtonProps {
  onCapture: () => void;
  style?: StyleProp<ViewStyle>;
  iconSize?: number;
}

export function MomentCaptureButton({ onCapture, style, iconSize = 20 }: MomentCaptureButtonProps) {
  const isAvailable = useMomentCaptureAvailable();
  const isSaving = useMomentsStore(({ feedback }) => feedback?.tone === 'busy');
  if (!isAvailable) return null;
  return (
    <EdgePressable
      accessibilityLabel="Salvar momento da tela"
      hitSlop={4}
      busy={isSaving}
      onPress={onCapture}
      style={style}
    >
      <Icon icon={Camera} size={iconSize} strokeWidth={2.2} />
    </EdgePressable>
  );
}
