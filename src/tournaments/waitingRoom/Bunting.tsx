import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';

/** The picture is drawn for a phone; wider windows hang up several. */
const DRAWN_W = 360;
const DRAWN_H = 56;

/** Paper flags over the head of the room. */
export function Bunting({ isFaint }: { isFaint: boolean }) {
  const { width } = useWindowDimensions();
  const strings = Math.max(1, Math.round(width / DRAWN_W));
  const size = { width: width / strings, height: (DRAWN_H * width) / strings / DRAWN_W };
  return (
    <View style={[styles.bunting, isFaint && styles.faint]}>
      {Array.from({ length: strings }, (_, index) => (
        <Image
          key={index}
          source={require('../../../assets/tournaments/bandeirinhas.png')}
          accessible={false}
          style={size}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bunting: { position: 'absolute', top: 0, left: 0, flexDirection: 'row', pointerEvents: 'none' },
  faint: { opacity: 0.4 },
});
