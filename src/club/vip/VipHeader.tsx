import { StyleSheet, View } from 'react-native';
import { dominoImage } from '../../table/tiles/dominoImages';
import { TilePicture } from '../../table/tiles/TilePicture';
import { VIP_BLUE } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { VIP_TITLE } from './vipTexts';

const TILE = { short: 46, long: 82 };

interface VipHeaderProps {
  isMember: boolean;
  hasTile: boolean;
}

export const VipHeader = ({ isMember, hasTile }: VipHeaderProps) => (
  <View style={[styles.header, hasTile && styles.besideTile]}>
    <Text accessibilityRole="header" style={styles.title}>
      {VIP_TITLE.split(' ')[0]} <Text style={styles.vip}>VIP</Text>
    </Text>
    <Text style={styles.line}>{isMember ? 'Gerencie sua assinatura.' : 'Benefícios do Pedravox VIP.'}</Text>
    {hasTile && (
      <View aria-hidden style={styles.tile}>
        <TilePicture source={dominoImage([6, 6])} box={TILE} rotationDeg={14} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  header: { paddingTop: 8, paddingBottom: 6 },
  besideTile: { minHeight: 84, paddingRight: 84 },
  title: { color: dark.text, fontSize: 28, lineHeight: 34, fontWeight: '800', letterSpacing: -0.3 },
  vip: { color: VIP_BLUE },
  line: { marginTop: 4, color: '#C6D3DF', ...typeset.text },
  tile: { position: 'absolute', right: 10, top: -2, opacity: 0.75 },
});
