import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useSecondsUntil } from '../../theme/useSecondsUntil';
import { minutesAndSeconds, twoDigits } from '../../utils/clockTexts';

interface Props {
  label: string;
  /** Epoch ms. */
  end: number;
}

export function AnnouncementCountdown({ label, end }: Props) {
  // Only whole seconds count: in its last one the clock reads zero.
  const seconds = useSecondsUntil(end - 999);
  return (
    <View accessible style={styles.box}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.time}>
        {`${twoDigits(Math.floor(seconds / 3600))}:${minutesAndSeconds(seconds % 3600)}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    gap: 2,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  label: { color: dark.textLow, ...typeset.small, textAlign: 'center' },
  time: {
    color: colors.textPrimary,
    ...typeset.page,
    fontVariant: ['tabular-nums'],
  },
});
