import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconClipboard, IconTick } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { copyChallengeLink } from './shareChallenge';

const COPIED_MS = 1600;
/** What makes one link different from another stands at its end. */
const END_LETTERS = 8;

/** The link in one line, its middle left out where it is too long, and a button that copies it. */
export function InviteLink({ url }: { url: string }) {
  const [copiedAt, setCopiedAt] = useState<number | null>(null);

  useEffect(() => {
    if (copiedAt === null) return undefined;
    const timer = setTimeout(() => setCopiedAt(null), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copiedAt]);

  const copy = async () => {
    if (await copyChallengeLink(url)) setCopiedAt(Date.now());
  };

  return (
    <View style={styles.box}>
      <View accessible accessibilityLabel={url} style={styles.line}>
        <Text numberOfLines={1} style={[styles.link, styles.start]}>
          {url.slice(0, -END_LETTERS)}
        </Text>
        <Text style={styles.link}>{url.slice(-END_LETTERS)}</Text>
      </View>
      <EdgePressable
        accessibilityLabel={copiedAt === null ? 'Copiar link' : 'Copiado!'}
        clicks
        style={styles.copy}
        onPress={() => void copy()}
      >
        {copiedAt === null ? <IconClipboard size={20} /> : <IconTick size={20} color={dark.greenBright} />}
      </EdgePressable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
  },
  line: { flex: 1, flexDirection: 'row' },
  link: { color: colors.textPrimary, ...typeset.note },
  start: { flexShrink: 1 },
  copy: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
