import type { ComponentProps } from 'react';
import { Image, StyleSheet, View } from 'react-native';

/** The cloth of the table, as the head of a card: what the card is about lies on it. */
export const FeltBand = ({ style, children, ...view }: ComponentProps<typeof View>) => (
  <View {...view} style={[styles.felt, style]}>
    <Image source={require('../../assets/images/table-felt.jpg')} style={styles.picture} accessible={false} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  felt: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(255,236,190,0.16)',
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
});
