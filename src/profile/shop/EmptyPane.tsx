import { StyleSheet } from 'react-native';
import { StateCard } from '../../theme/StateCard';
import { Text } from '../../theme/Text';
import { TextLink } from '../../theme/TextLink';
import { dark, ivory } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { ALL } from './shopSections';
import type { ShopPanes } from './useShopPanes';

interface EmptyPaneProps extends Pick<ShopPanes, 'pane' | 'category' | 'show'> {
  shopEnabled: boolean;
}

/** Why there is nothing to see, and where there is something. */
export function EmptyPane({ pane, category, shopEnabled, show }: EmptyPaneProps) {
  if (pane === 'collection')
    return (
      <StateCard
        text={category === ALL ? 'Sua coleção ainda está vazia' : 'Você ainda não tem itens nesta categoria'}
      >
        <TextLink
          style={styles.link}
          onPress={() => show({ pane: 'shop', category: category === ALL ? undefined : category })}
        >
          Ver na loja
        </TextLink>
      </StateCard>
    );
  if (!shopEnabled)
    return (
      <StateCard text="A loja está pausada no momento.">
        <Text style={styles.hint}>Sua coleção continua disponível.</Text>
      </StateCard>
    );
  return (
    <StateCard text="Nenhum item disponível nesta categoria">
      {category !== ALL && (
        <TextLink style={styles.link} onPress={() => show({ pane, category: ALL })}>
          Ver tudo
        </TextLink>
      )}
    </StateCard>
  );
}

const styles = StyleSheet.create({
  // As high as a finger needs it, within the room that the card has anyway.
  link: {
    marginVertical: -10,
    paddingHorizontal: 16,
    color: ivory.link,
    ...typeset.label,
    lineHeight: 44,
    fontWeight: '600',
  },
  hint: { marginTop: -8, color: dark.textSecond, ...typeset.hint, textAlign: 'center' },
});
