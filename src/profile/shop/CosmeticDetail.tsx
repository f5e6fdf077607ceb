import { useEffect, useRef, useState, type ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { openRoute } from '../../navigation/navigationRef';
import { BatidaShopPreview } from '../../table/BatidaShopPreview';
import { Button } from '../../theme/Button';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { focusControl } from '../../theme/dialogs/focusControl';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { useTapGuard } from '../../theme/dialogs/useTapGuard';
import { Text } from '../../theme/Text';
import { UnseenNews } from '../../theme/UnseenNews';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { TOMATO_HOLD_LIMIT, type CosmeticItem, type CosmeticsInventory } from '../../store/cosmetics';
import { cosmeticDetailAction, offerOf, type CosmeticPane } from './cosmeticDetail';
import type { CosmeticActions } from './useCosmeticActions';
import { CosmeticFacts } from './CosmeticFacts';
import { CosmeticItemPreview } from './CosmeticItemPreview';
import { CosmeticOffer } from './CosmeticOffer';

interface CosmeticDetailProps {
  /** As it was tapped; null while the detail is closed. */
  item: CosmeticItem | null;
  pane: CosmeticPane;
  inventory: CosmeticsInventory;
  actions: CosmeticActions;
  onClose: () => void;
  onShowCollection: (category: string) => void;
}

const USE_NOW = 'use-now';

/** Takes the place of the price. Whoever has bought by keys goes on here. */
function UseNow(button: Pick<ComponentProps<typeof Button>, 'busy' | 'onPress'>) {
  useEffect(() => focusControl(USE_NOW), []);
  return <Button {...button} silent id={USE_NOW} title="Usar agora" style={styles.useNow} />;
}

interface DetailProps extends CosmeticDetailProps {
  item: CosmeticItem;
  /** Closes it unless the player has left it for another one. */
  onDone: () => void;
  onPlay: () => void;
}

function Detail({ item: tapped, pane, inventory, actions, onDone, onPlay, ...detail }: DetailProps) {
  const { onClose, onShowCollection } = detail;
  const item = offerOf(tapped, inventory);
  const { id, category, consumable, priceCoins, quantity } = item;
  const isJustBought = actions.justBoughtId === id;
  const action = cosmeticDetailAction({ item, pane, inventory, isJustBought });
  const loading = actions.busyId === id;
  // One at a time: the button of another item waits, too.
  const busy = actions.busyId !== null;
  const equip = () => void actions.toggleEquip(item, 'equip', onDone);

  function choice(): Pick<ComponentProps<typeof DialogCard>, 'above' | 'main'> {
    if (action === 'useBought')
      return {
        above: <UseNow busy={busy} onPress={equip} />,
        main: {
          title: 'Ver na coleção',
          variant: 'quiet',
          onPress: () => {
            onClose();
            onShowCollection(category);
          },
        },
      };
    if (action === 'joinVip')
      return {
        main: {
          title: 'Conhecer VIP',
          onPress: () => {
            onClose();
            openRoute('Vip');
          },
        },
      };
    if (action === 'buy') {
      const { balance } = inventory;
      const isFull = consumable && quantity >= TOMATO_HOLD_LIMIT;
      const title = consumable ? 'Comprar 1 tomate' : 'Desbloquear';
      return {
        above: <CosmeticOffer item={item} balance={balance} firstPrice={tapped.priceCoins} />,
        main: {
          title: isFull ? 'Limite atingido' : title,
          loading,
          busy,
          disabled: priceCoins > balance || isFull,
          onPress: () => void actions.buy(item, consumable ? onDone : undefined),
        },
      };
    }
    if (action === 'withdrawn')
      return { above: <Text style={[styles.state, styles.withdrawn]}>Indisponível</Text> };
    if (action === 'standard') return { above: <Text style={styles.state}>Em uso</Text> };
    if (action === 'use') return { main: { title: 'Usar', loading, busy, onPress: equip } };
    const remove = () => void actions.toggleEquip(item, 'unequip');
    return { main: { title: 'Remover', variant: 'quiet', loading, busy, onPress: remove } };
  }

  const { above, main } = choice();
  return (
    <DialogCard
      head={<CosmeticItemPreview item={item} appearance={inventory.appearance} onPlay={onPlay} />}
      title={item.name}
      above={above}
      main={main && { ...main, silent: true }}
      second={{ title: 'Fechar', silent: true, onPress: onClose }}
      // A hasty second tap neither pays another price nor leads away from what has just been bought.
      style={[useIsLowWindow() ? styles.lowCard : styles.card, useTapGuard(`${action} ${priceCoins}`)]}
    >
      <CosmeticFacts item={item} action={action} />
      <UnseenNews news={isJustBought ? { id, text: `Compra feita: ${item.name}.` } : null} />
    </DialogCard>
  );
}

/** An item of the shop or the collection, and what the player can do with it. */
export function CosmeticDetail({ onClose, ...detail }: CosmeticDetailProps) {
  const { item, actions } = detail;
  const [isPlaying, setIsPlaying] = useState(false);
  const close = () => {
    setIsPlaying(false);
    actions.forgetBought();
    onClose();
  };
  useCloseOnLeave(close);
  const openId = useRef<string>(undefined);
  useEffect(() => {
    openId.current = item?.id;
  });
  return (
    <>
      <BlurModal visible={item !== null} onRequestClose={close}>
        {item && (
          <Detail
            {...detail}
            item={item}
            onClose={close}
            onDone={() => {
              if (openId.current === item.id) close();
            }}
            onPlay={() => setIsPlaying(true)}
          />
        )}
        <DialogBackdrop hasCloseButton onPress={close} />
      </BlurModal>
      <BatidaShopPreview item={isPlaying ? item : null} onClose={() => setIsPlaying(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { maxWidth: 380 },
  lowCard: { maxWidth: 620 },
  // As high as the price, whose place it takes.
  useNow: { minHeight: 56 },
  state: { color: '#4ADE80', ...typeset.text, fontWeight: '700', textAlign: 'center' },
  withdrawn: { color: colors.error },
});
