import MapPin from 'lucide-react-native/icons/map-pin';
import { useId, useState, type Ref } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { FieldFrame } from '../../theme/fields/FieldFrame';
import { FIELD_ICON_COLOR, FIELD_PLACEHOLDER_COLOR } from '../../theme/fields/fieldLook';
import { IconChevronDown } from '../../theme/icons';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { typeset } from '../../theme/typeset';
import { BRAZIL_UF_OPTIONS } from '../model/brazilStates';
import { BrazilUfDialog } from './BrazilUfDialog';

const LABEL = 'Estado (UF)';
const PLACEHOLDER = 'Selecione seu estado';

interface BrazilUfSelectProps {
  ref?: Ref<View>;
  /** Empty while none is chosen. */
  value: string;
  onChange: (uf: string) => void;
  error?: string;
}

export function BrazilUfSelect({ ref, value, onChange, error }: BrazilUfSelectProps) {
  const errorId = useId();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  useCloseOnLeave(close);
  const chosen = BRAZIL_UF_OPTIONS.find(({ uf }) => uf === value);
  const shown = chosen && `${chosen.uf} — ${chosen.label}`;

  return (
    <>
      <FieldFrame
        icon={MapPin}
        label={LABEL}
        error={error}
        errorId={errorId}
        focused={isOpen}
        end={<IconChevronDown size={20} color={FIELD_ICON_COLOR} strokeWidth={2.2} />}
      >
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.15}
          style={[styles.text, !chosen && styles.placeholder]}
        >
          {shown ?? PLACEHOLDER}
        </Text>
        <Pressable
          ref={ref}
          accessibilityRole="button"
          accessibilityLabel={shown ? `${LABEL}, ${shown}` : PLACEHOLDER}
          aria-describedby={errorId}
          aria-expanded={isOpen}
          style={styles.trigger}
          onPress={() => {
            sfx.buttonClick();
            setIsOpen(true);
          }}
        />
      </FieldFrame>
      <BrazilUfDialog
        visible={isOpen}
        value={value}
        onChoose={(uf) => {
          onChange(uf);
          close();
        }}
        onClose={close}
      />
    </>
  );
}

const styles = StyleSheet.create({
  text: { flex: 1, color: '#E5FFE5', ...typeset.label },
  placeholder: { color: FIELD_PLACEHOLDER_COLOR },
  // The whole field opens the list, its icons included.
  trigger: { ...StyleSheet.absoluteFill, borderRadius: 9 },
});
