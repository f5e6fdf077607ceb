import Camera from 'lucide-react-native/icons/camera';
import Share2 from 'lucide-react-native/icons/share-2';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, IconEye, type NamedIcon } from '../../theme/icons';
import { sfx } from '../../theme/sound/sfx';
import { Text } from '../../theme/Text';
import { colors, dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface ActionProps {
  label: string;
  accessibilityLabel?: string;
  icon: NamedIcon;
  color: string;
  onPress: () => void;
}

const Action = ({ label, accessibilityLabel = label, icon, color, onPress }: ActionProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={accessibilityLabel}
    onPress={() => {
      sfx.buttonClick();
      onPress();
    }}
    style={styles.action}
  >
    <View style={[styles.ring, { borderColor: color }]}>
      <Icon icon={icon} size={18} strokeWidth={2.2} color={color} />
    </View>
    {/* A browser makes nothing smaller to fit, and would cut larger letters off. */}
    <Text numberOfLines={1} adjustsFontSizeToFit maxFontSizeMultiplier={1.2} style={styles.label}>
      {label}
    </Text>
  </Pressable>
);

interface MatchResultActionsProps {
  onViewBoard: () => void;
  /** Absent where no picture of the table can be taken. */
  onSavePrint?: () => void;
  onOpenMoments?: () => void;
}

/** What can still be done with a match that is over. */
export const MatchResultActions = ({ onViewBoard, onSavePrint, onOpenMoments }: MatchResultActionsProps) => (
  <View style={styles.actions}>
    <View style={styles.heading}>
      <View style={styles.rule} />
      <Text style={styles.caption}>REVIVA A PARTIDA</Text>
      <View style={styles.rule} />
    </View>
    <View style={styles.row}>
      <Action label="Ver mesa" icon={IconEye} color="#7DD3FC" onPress={onViewBoard} />
      {onSavePrint && (
        <Action label="Salvar print" icon={Camera} color={colors.primaryLight} onPress={onSavePrint} />
      )}
      {onOpenMoments && (
        <Action
          label="Compartilhar"
          accessibilityLabel="Compartilhar momentos"
          icon={Share2}
          color="#F9A8D4"
          onPress={onOpenMoments}
        />
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  actions: { alignSelf: 'stretch', gap: 10, marginTop: 6 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rule: { flex: 1, height: 1, backgroundColor: 'rgba(255,255,255,0.14)' },
  caption: { color: dark.textSecond, ...typeset.tiny, fontWeight: '700', letterSpacing: 0.8 },
  row: { flexDirection: 'row' },
  action: { flex: 1, minWidth: 0, alignItems: 'center', gap: 5 },
  ring: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    borderWidth: 1.5,
  },
  label: { color: colors.textPrimary, ...typeset.small, fontWeight: '600' },
});
