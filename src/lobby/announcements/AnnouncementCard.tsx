import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import { DialogPaint } from '../../theme/dialogs/DialogSurface';
import { DialogTitle } from '../../theme/dialogs/DialogTitle';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconBell, IconX } from '../../theme/icons';
import { CachedImage } from '../../theme/images/CachedImage';
import { Text } from '../../theme/Text';
import { colors, dark, radius, spacing } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useMoreBelow } from '../../theme/useMoreBelow';
import { joinLastWords } from '../../utils/joinLastWords';
import { AnnouncementBanner } from './AnnouncementBanner';
import { announcementBodyStyle } from './announcementBodyStyle';
import { AnnouncementCountdown } from './AnnouncementCountdown';
import { AnnouncementRichBody } from './AnnouncementRichBody';
import { HideForeverBox } from './HideForeverBox';
import { PushInvite } from './PushInvite';
import type { Announcement } from './readAnnouncements';
import { useAnnouncementSizes } from './useAnnouncementSizes';

interface Props {
  announcement: Announcement;
  onClose: (forever: boolean) => void;
}

export function AnnouncementCard({ announcement, onClose }: Props) {
  const { title, body, html, bannerUrl, countdown, backgroundColor, borderColor } = announcement;
  const { card, banner } = useAnnouncementSizes(bannerUrl);
  const { isMoreBelow, followers } = useMoreBelow();
  const [hidesForever, setHidesForever] = useState(false);

  return (
    <View style={[styles.card, card, backgroundColor && { backgroundColor }, borderColor && { borderColor }]}>
      {!backgroundColor && <DialogPaint />}
      <CachedImage
        source={require('../../../assets/images/modal-bg-soft.png')}
        accessible={false}
        style={styles.texture}
      />
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={[styles.content, !banner && !title && styles.belowClose]}
        alwaysBounceVertical={false}
        {...followers}
      >
        {banner && <AnnouncementBanner {...banner} />}
        {title ? (
          <View style={[styles.titleRow, !banner && styles.besideClose]}>
            {!bannerUrl && (
              <IconBell
                size={22}
                color={colors.primaryLight}
                style={styles.bell}
                accessibilityLabel="Aviso"
              />
            )}
            <DialogTitle style={styles.title}>{joinLastWords(title)}</DialogTitle>
          </View>
        ) : null}
        {html ? (
          <AnnouncementRichBody html={html} />
        ) : body ? (
          <Text style={announcementBodyStyle}>{body}</Text>
        ) : null}
        {countdown && <AnnouncementCountdown {...countdown} />}
      </ScrollView>
      <View style={[styles.footer, isMoreBelow && styles.footerLine]}>
        {announcement.canHideForever && <HideForeverBox ticked={hidesForever} onChange={setHidesForever} />}
        {announcement.invitesToPush ? (
          <PushInvite onClose={() => onClose(hidesForever)} />
        ) : (
          <Button title="Entendido" style={styles.main} onPress={() => onClose(hidesForever)} />
        )}
      </View>
      <EdgePressable
        accessibilityLabel="Fechar aviso"
        style={styles.closeTarget}
        clicks
        onPress={() => onClose(hidesForever)}
      >
        <View style={styles.close}>
          <IconX size={18} />
        </View>
      </EdgePressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: dark.card,
  },
  texture: { ...StyleSheet.absoluteFill, opacity: 0.08, pointerEvents: 'none' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, padding: spacing.lg, paddingBottom: 0 },
  belowClose: { paddingTop: 48 },
  titleRow: { flexDirection: 'row', gap: 10 },
  besideClose: { paddingRight: 36 },
  bell: { flexShrink: 0, marginTop: 2 },
  title: { flexShrink: 1, color: colors.textPrimary, ...typeset.title },
  footer: {
    gap: 8,
    padding: spacing.lg,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: 'transparent',
  },
  footerLine: { borderTopColor: dark.borderHi },
  main: { minHeight: 50 },
  closeTarget: {
    position: 'absolute',
    top: 8,
    right: 4,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  close: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: dark.borderHi,
    backgroundColor: 'rgba(10,14,16,0.72)',
  },
});
