import { Path } from 'react-native-svg';
import {
  MASTER_COLORS,
  MASTER_PLATE_COUNT,
  MASTER_RUBY_ANGLES,
  joinPaths,
  masterPlateSpan,
  masterRubyDiamond,
  masterRubyFillet,
  masterRubyHighlight,
  rimDetailRadii,
  segment,
} from './leagueRims';
import { RimRing, type RimProps } from './RimRing';

const { gold, shine, shadow, ruby, facet, fillet, gleam } = MASTER_COLORS;

/** Gold plates around a band with eight rubies. */
export function MasterRim({ side, thickness }: RimProps) {
  const c = side / 2;
  const { inner, outer, outerRing, hairline, thin, medium } = rimDetailRadii(c, thickness);
  const plateInner = inner + 0.58 * (outer - inner);
  const plates = joinPaths(MASTER_PLATE_COUNT, (index) =>
    segment(side, ...masterPlateSpan(index), plateInner, outer),
  );
  const band = masterRubyFillet(c, thickness);
  const diamonds = MASTER_RUBY_ANGLES.map((degrees) => masterRubyDiamond(c, thickness, degrees));
  const outlines = diamonds.map(({ outline }) => outline).join('');
  const highlights = MASTER_RUBY_ANGLES.map((degrees) => masterRubyHighlight(c, thickness, degrees)).join('');

  return (
    <>
      <RimRing side={side} r={(inner + outer) / 2} stroke={shadow} strokeWidth={outer - inner} />
      <Path d={plates} fill={gold} />
      <RimRing side={side} r={band.radius} stroke={fillet} strokeWidth={band.width} opacity={0.92} />
      <RimRing side={side} r={band.radius} stroke={facet} strokeWidth={0.35 * band.width} opacity={0.55} />
      <RimRing side={side} r={outerRing} stroke={shine} strokeWidth={thin} />
      <RimRing side={side} r={inner + thin / 2} stroke={shadow} strokeWidth={thin} />
      <Path d={diamonds.map(({ innerHalf }) => innerHalf).join('')} fill={ruby} />
      <Path d={diamonds.map(({ outerHalf }) => outerHalf).join('')} fill={facet} />
      <Path d={highlights} fill={gleam} opacity={0.95} />
      <Path d={outlines} fill="none" stroke={gleam} strokeWidth={thin} opacity={0.75} />
      <Path d={outlines} fill="none" stroke={fillet} strokeWidth={medium} opacity={0.9} />
      <Path d={outlines} fill="none" stroke={gold} strokeWidth={hairline} />
    </>
  );
}
