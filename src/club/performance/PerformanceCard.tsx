import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconChevronRight } from '../../theme/icons';
import { Panel } from '../../theme/Panel';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { SMALL_SAMPLE } from './performanceReport';

interface CardLinkProps {
  title: string;
  /** Of what, for those who hear it alone. */
  subject?: string;
  onPress: () => void;
}

export const CardLink = ({ title, subject, onPress }: CardLinkProps) => (
  <EdgePressable
    accessibilityLabel={subject ? `${title}: ${subject}` : title}
    hitSlop={13}
    style={styles.link}
    onPress={onPress}
  >
    <Text style={styles.linkText}>{title}</Text>
    {subject && <IconChevronRight size={14} color={VIP_BLUE} strokeWidth={2.4} />}
  </EdgePressable>
);

export const MatchesLink = ({ of, onPress }: { of: string; onPress: () => void }) => (
  <CardLink title="Ver partidas" subject={of} onPress={onPress} />
);

export const Tag = ({ children, isMuted }: { children: string; isMuted?: boolean }) => (
  <Text style={[styles.tag, isMuted && styles.mutedTag]}>{children}</Text>
);

export const SmallSampleTag = () => <Tag isMuted>{SMALL_SAMPLE}</Tag>;

interface PerformanceCardProps {
  title: string;
  smallSample?: boolean;
  /** At the right of the title. */
  end?: ReactNode;
  children: ReactNode;
}

export const PerformanceCard = ({ title, smallSample, end, children }: PerformanceCardProps) => (
  <Panel style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {smallSample && <SmallSampleTag />}
      {end}
    </View>
    {children}
  </Panel>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingBottom: 16 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1, color: dark.text, ...typeset.money, fontWeight: '800' },
  link: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: 1, marginRight: -3 },
  linkText: { color: VIP_BLUE, ...typeset.hint, fontWeight: '600' },
  tag: {
    flexShrink: 0,
    overflow: 'hidden',
    paddingHorizontal: 6,
    borderRadius: 6,
    backgroundColor: 'rgba(102,199,255,0.16)',
    color: '#A9DEFF',
    ...typeset.tiny,
    lineHeight: 20,
    fontWeight: '700',
  },
  mutedTag: { backgroundColor: 'rgba(255,255,255,0.08)', color: dark.textSecond },
});
