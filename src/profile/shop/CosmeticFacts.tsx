import { StyleSheet, View } from 'react-native';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import { cosmeticRarity, TOMATO_HOLD_LIMIT, type CosmeticItem, type VipAccess } from '../../store/cosmetics';
import type { CosmeticDetailAction } from './cosmeticDetail';

const VIP_TEXTS: Record<VipAccess, string> = {
  VIP_INCLUDED: 'Incluído no VIP. Disponível enquanto o VIP estiver ativo.',
  VIP_PURCHASE: 'Compra exclusiva para VIP. Depois da compra, o item fica na sua coleção.',
};

interface CosmeticFactsProps {
  item: CosmeticItem;
  action: CosmeticDetailAction;
}

/** What there is to know of an item, below its name. */
export function CosmeticFacts({ item, action }: CosmeticFactsProps) {
  const { category, description, consumable, quantity, colorHex, vipAccess } = item;
  const rarity = cosmeticRarity(item.rarity);
  const isLayer = category === 'AVATAR' || category === 'AVATAR_BACKGROUND';
  const isBought = action === 'useBought';
  return (
    <View style={styles.facts}>
      <Text style={[styles.rarity, { color: rarity.color }]}>{rarity.label}</Text>
      {description ? <Text style={styles.text}>{description}</Text> : null}
      {consumable && (
        <Text style={styles.text}>{`Você tem ${quantity} de ${TOMATO_HOLD_LIMIT} tomates.`}</Text>
      )}
      {VIP_MENU_ENABLED && vipAccess && <Text style={styles.text}>{VIP_TEXTS[vipAccess]}</Text>}
      {category === 'NAME_GLOW' && colorHex && <Text style={styles.hint}>{`Cor ${colorHex}`}</Text>}
      {isLayer && ['buy', 'joinVip', 'useBought'].includes(action) && (
        // Its room stays when the item is bought, or the buttons would move away under the finger.
        <Text aria-hidden={isBought} style={[styles.hint, isBought && styles.gone]}>
          Prévia com a outra camada. A compra é somente deste item.
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // As near to the title as in any dialog.
  facts: { gap: 8, marginTop: -15 },
  rarity: { ...typeset.row, fontWeight: '700', textAlign: 'center' },
  text: { color: dark.textQuiet, ...typeset.note, textAlign: 'center' },
  hint: { color: dark.textSecond, ...typeset.small, textAlign: 'center' },
  gone: { opacity: 0 },
});
