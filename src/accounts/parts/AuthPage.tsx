import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { joinLastWords } from '../../utils/joinLastWords';
import { AuthScroll, COLUMN_END, FormShade } from './AuthScroll';

const ICON_BOX = 84;

interface AuthPageProps {
  icon: NamedIcon;
  title: string;
  /** Texts; a part of one may be a `Strong`. */
  subtitle?: ReactNode;
  /** Above all else, such as the way back. */
  top?: ReactNode;
  children?: ReactNode;
}

/** A step on the way in: one drawing, what is asked, and the fields. What is free above and below stands 2 : 1. */
export const AuthPage = ({ icon, title, subtitle, top, children }: AuthPageProps) => (
  <AuthScroll>
    {top}
    <View style={styles.above}>
      <View style={styles.iconBox}>
        <Icon icon={icon} size={40} color={ivory.link} strokeWidth={1.6} />
      </View>
    </View>
    <View>
      <FormShade above={60} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {subtitle ? (
        <Text style={styles.subtitle}>
          {typeof subtitle === 'string' ? joinLastWords(subtitle) : subtitle}
        </Text>
      ) : null}
      <View style={styles.children}>{children}</View>
    </View>
    <View style={styles.below} />
  </AuthScroll>
);

/** The part of a subtitle that counts: a phone, an address. */
export const Strong = ({ children }: { children: ReactNode }) => (
  <Text style={styles.strong}>{children}</Text>
);

const styles = StyleSheet.create({
  above: {
    flexGrow: 2,
    flexBasis: 0,
    minHeight: ICON_BOX + 2 * 24,
    alignItems: 'center',
    justifyContent: 'center',
    // The shade begins below the drawing, and may reach up to it.
    zIndex: 1,
  },
  iconBox: {
    width: ICON_BOX,
    height: ICON_BOX,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#0C1812',
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
  },
  title: { color: colors.textPrimary, ...typeset.page, textAlign: 'center' },
  subtitle: { color: dark.textQuiet, ...typeset.text, textAlign: 'center', marginTop: 6 },
  strong: { color: colors.textPrimary, fontWeight: '600' },
  children: { marginTop: 28, gap: 12 },
  // The column's end is part of what is free.
  below: { flexGrow: 1, flexBasis: 0, minHeight: COLUMN_END, marginBottom: -COLUMN_END },
});
