/*
 * Lets the player write a post with a text and either a poll or a moment, and publishes it through
 * the wall. The draft lives in a store outside the component, so closing the dialog does not lose
 * it. Its parts get the draft and send back the fields that change, which the store merges. While
 * a moment is being picked, the moments sheet takes the dialog's place, and the dialog comes back
 * when the picker closes. Quota and failures are read from the wall.
 */
import ImagePlus from 'lucide-react-native/icons/image-plus';
import ListPlus from 'lucide-react-native/icons/list-plus';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useStore } from 'zustand';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { useAuthStore } from '../../store/auth.store';
import { toast } from '../../store/toast.store';
import { useOverlaysAllowed } from '../../store/useOverlaysAllowed';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { EdgePressable } from '../../theme/EdgePressable';
import { TextArea } from '../../theme/fields/TextArea';
import { Icon, IconPlus, IconX, type NamedIcon } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { MOST_POLL_OPTIONS, POLL_OPTION_LENGTH, WALL_TEXT_LENGTH } from '../../utils/sharedLimits';
import {
  canPublish,
  draftContent,
  EMPTY_DRAFT,
  useWallDraft,
  wallQuotaText,
  type WallDraft,
} from './wallCompose';
import type { SharedMomentMedia } from '../moments/moments';
import { useMomentsEnabled, useMomentsStore } from '../moments.store';
import { MomentsSheet } from '../MomentsSheet';
import type { Wall } from './openWall';
import { MomentMedia } from '../moments/MomentMedia';
import { SocialErrorLine } from '../parts/SocialErrorLine';

function DraftLink({ title, icon, onPress }: { title: string; icon: NamedIcon; onPress: () => void }) {
  return (
    <EdgePressable clicks style={styles.link} onPress={onPress}>
      <Icon icon={icon} size={17} color={ivory.link} strokeWidth={2.3} />
      <Text style={styles.linkText}>{title}</Text>
    </EdgePressable>
  );
}

interface PartOfDraftProps {
  draft: WallDraft;
  /**
   * Takes just the fields that change; the rest of the draft stays.
   */
  onChange: (change: Partial<WallDraft>) => void;
}

/**
 * Builds a new array for each keystroke and never writes into the old one: typing "c" into the
 * second of ["a", "b"] gives ["a", "c"]. A new option is added empty at the end, which keeps the
 * index valid as a key, and the link for it goes away once MOST_POLL_OPTIONS is reached.
 */
function PollOptions({ draft: { options }, onChange }: PartOfDraftProps) {
  return (
    <View style={styles.options}>
      {options.map((option, index) => (
        <TextArea
          // They are never removed or moved.
          key={index}
          value={option}
          onChangeText={(text) =>
            onChange({ options: options.map((other, place) => (place === index ? text : other)) })
          }
          maxLength={POLL_OPTION_LENGTH}
          placeholder={`Opção ${index + 1}`}
        />
      ))}
      {options.length < MOST_POLL_OPTIONS && (
        <DraftLink
          title="Adicionar opção"
          icon={IconPlus}
          onPress={() => onChange({ options: [...options, ''] })}
        />
      )}
    </View>
  );
}

function MomentPreview({ media, onRemove }: { media: SharedMomentMedia; onRemove: () => void }) {
  // An empty name falls back to "Você" as well as a missing one, since || is used for it; the
  // avatar falls back only when it is null or undefined.
  const user = useAuthStore((state) => state.user);
  return (
    <View style={styles.preview}>
      <Text style={styles.note}>Prévia do momento:</Text>
      <MomentMedia
        media={media}
        author={{ name: user?.name || 'Você', avatar: user?.avatar ?? '' }}
        maxHeight={200}
      />
      <DraftLink title="Remover momento" icon={IconX} onPress={onRemove} />
    </View>
  );
}

/** What a post has besides its text: a poll or a moment. */
function DraftExtras({
  draft,
  onChange,
  wall,
  onPickMoment,
}: PartOfDraftProps & { wall: Wall; onPickMoment: (() => void) | false }) {
  // Until the quota has arrived this is false, so the poll link is not offered too early.
  const isVip = useStore(wall.store, ({ quota }) => quota?.vip === true);
  const { moment, hasPoll } = draft;
  // Keyed by hasPoll because the row changes under the finger: when a poll is started, "Anexar
  // momento" goes away and the poll link, now the one that removes the poll, moves into its place.
  const tapGuard = useTapGuard(String(hasPoll));
  // A moment hides both links, and picking one sets hasPoll to false, so a draft does not get both
  // from here. Removing the moment brings the links back.
  if (moment) return <MomentPreview media={moment.media} onRemove={() => onChange({ moment: null })} />;
  return (
    <>
      <View style={[styles.links, tapGuard]}>
        {onPickMoment && !hasPoll && (
          <DraftLink title="Anexar momento" icon={ImagePlus} onPress={onPickMoment} />
        )}
        {isVip && (
          <DraftLink
            title={hasPoll ? 'Remover enquete' : 'Criar enquete VIP'}
            icon={hasPoll ? IconX : ListPlus}
            onPress={() => onChange({ hasPoll: !hasPoll })}
          />
        )}
      </View>
      {hasPoll && <PollOptions draft={draft} onChange={onChange} />}
    </>
  );
}

interface WallComposeSheetProps {
  wall: Wall;
  visible: boolean;
  onClose: () => void;
}

/** A post that is being written stays until it is on the wall. */
export function WallComposeSheet({ wall, visible, onClose }: WallComposeSheetProps) {
  const { width } = useWindowDimensions();
  const isAllowed = useOverlaysAllowed();
  const quota = useStore(wall.store, (state) => state.quota);
  const hasMoments = useMomentsEnabled();
  // The hook stands before the && on purpose. With hasMoments first, a false value would skip the
  // hook, and React needs the same hooks in every render.
  const takesMoments = useMomentsStore(({ status }) => status?.wall === true) && hasMoments;
  const draft = useWallDraft();
  // Hides the dialog while the picker is open, so that the two are not shown over each other.
  const [isPicking, setIsPicking] = useState(false);
  const { isBusy, run } = useSingleRequest();
  // The store's setState merges: change({ text }) leaves the poll and the moment alone.
  const change = useWallDraft.setState;

  // The draft is emptied and the dialog closed in the callback, not right after the call, so what
  // was written is still there while the request runs.
  const publish = () =>
    wall.publish(draftContent(draft), () => {
      // As this is merged too, EMPTY_DRAFT has to name every field of a draft; one left out would
      // carry over into the next post.
      change(EMPTY_DRAFT);
      onClose();
      toast.success('Publicado no mural.');
    });

  return (
    <>
      <BlurModal visible={visible && isAllowed && !isPicking} onRequestClose={onClose}>
        <DialogCard
          title="Nova publicação"
          isTypedIn
          main={{
            title: 'Publicar',
            loading: isBusy,
            disabled: !canPublish(draft, quota),
            onPress: () => void run(publish),
          }}
          second={{ title: 'Cancelar', onPress: onClose }}
          style={{ width: width - 48 }}
        >
          <View style={styles.content}>
            <SocialErrorLine feed={wall} />
            <Text style={styles.quota}>{wallQuotaText(quota)}</Text>
            <Text style={styles.note}>
              {takesMoments
                ? 'Texto, enquete e momento compartilham a mesma cota.'
                : 'Texto e enquete compartilham a mesma cota.'}
            </Text>
            <TextArea
              value={draft.text}
              onChangeText={(text) => change({ text })}
              maxLength={WALL_TEXT_LENGTH}
              lines={3}
              placeholder={draft.moment ? 'Legenda (opcional)' : 'O que você quer compartilhar?'}
              style={styles.text}
            />
            <DraftExtras
              wall={wall}
              draft={draft}
              onChange={change}
              onPickMoment={takesMoments && (() => setIsPicking(true))}
            />
          </View>
        </DialogCard>
      </BlurModal>
      {takesMoments && (
        <MomentsSheet
          visible={visible && isPicking}
          onPick={(choice, media) => change({ hasPoll: false, moment: { choice, media } })}
          onClose={() => setIsPicking(false)}
        />
      )}
    </>
  );
}

/**
 * A link is 44 high to be easy to hit, and alignSelf keeps it as wide as its content, so a tap in
 * the empty space beside it does nothing.
 */
const styles = StyleSheet.create({
  // Right below the title.
  content: { marginTop: -8 },
  quota: { color: dark.textQuiet, ...typeset.note },
  note: { color: '#A9BDB1', ...typeset.small, marginTop: 2 },
  text: { marginTop: 14 },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  link: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 7, alignSelf: 'flex-start' },
  linkText: { color: ivory.link, ...typeset.row, fontWeight: '600' },
  options: { gap: 8 },
  preview: { gap: 8, marginTop: 12 },
});
