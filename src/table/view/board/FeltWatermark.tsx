import { Image, StyleSheet } from 'react-native';
import { useGameStore } from '../../../store/game.store';
import { useTableLayout } from '../layout/TableLayoutProvider';
import { isLowScreen } from '../layout/tableSize';

const MARK = require('../../../../assets/images/felt-watermark.png');

/** The name on the felt, fainter once tiles lie on it. */
export function FeltWatermark() {
  const hasTiles = useGameStore(({ currentGame }) => Boolean(currentGame?.board.length));
  const { isPortrait, height } = useTableLayout();
  if (isPortrait && isLowScreen(height)) return null;
  const opacity = hasTiles ? 0.07 : 0.1;
  return <Image source={MARK} fadeDuration={0} resizeMode="contain" style={[styles.mark, { opacity }]} />;
}

const styles = StyleSheet.create({
  mark: { position: 'absolute', top: '62%', alignSelf: 'center', width: 150, height: 92 },
});
