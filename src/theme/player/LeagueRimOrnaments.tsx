import { memo, type ReactNode } from 'react';
import Svg, { Path } from 'react-native-svg';
import type { LeagueRank } from '../../utils/leagueRanks';
import { joinPaths, rimDetailRadii, rimGroove, rimThicknessForRank, segment } from './leagueRims';
import { MasterRim } from './MasterRim';
import { RimRing, type RimProps } from './RimRing';

function BronzeRim({ side, thickness }: RimProps) {
  const { inner, outer, outerRing, hairline } = rimDetailRadii(side / 2, thickness);
  return (
    <>
      <RimRing side={side} r={outerRing} stroke="#FFE4BD" strokeWidth={hairline} opacity={0.6} />
      <Path d={segment(side, 285, 345, inner, outer)} fill="#FFF0D5" opacity={0.45} />
    </>
  );
}

function SilverRim({ side, thickness }: RimProps) {
  const { outerRing, silverInnerRing, silverShade, medium, thin } = rimDetailRadii(side / 2, thickness);
  return (
    <>
      <RimRing side={side} r={outerRing} stroke="#F8FCFF" strokeWidth={medium} />
      <RimRing side={side} r={silverInnerRing} stroke="#EFF6FF" strokeWidth={thin} opacity={0.85} />
      <Path d={segment(side, 90, 215, ...silverShade)} fill="#475569" opacity={0.7} />
    </>
  );
}

function GoldRim({ side, thickness }: RimProps) {
  const { inner, outer, outerRing, thin, groove } = rimDetailRadii(side / 2, thickness);
  const grooves = joinPaths(12, (index) => rimGroove(side, index * 30, inner, outer));
  return (
    <>
      <RimRing side={side} r={outerRing} stroke="#FFF1A8" strokeWidth={thin} />
      <Path d={grooves} stroke="#80500A" strokeWidth={groove} opacity={0.8} />
      <Path d={segment(side, 295, 335, inner, outer)} fill="#FFF8D1" opacity={0.75} />
    </>
  );
}

function PlatinumRim({ side, thickness }: RimProps) {
  const { inner, outer, platinumInnerRing, plate } = rimDetailRadii(side / 2, thickness);
  const everySecond = (from: number) =>
    joinPaths(4, (index) => {
      const start = from + index * 90;
      return segment(side, start + 3, start + 42, inner, outer);
    });
  return (
    <>
      <Path d={everySecond(0)} fill="#ECFFFA" opacity={0.9} />
      <Path d={everySecond(45)} fill="#559C96" opacity={0.75} />
      <RimRing side={side} r={platinumInnerRing} stroke="#E6FFF8" strokeWidth={plate} opacity={0.8} />
    </>
  );
}

const DIAMOND_FACETS = {
  outer: ['#F3FFFF', '#76D8FF', '#347FC0', '#C7F5FF'],
  inner: ['#61B6E7', '#E5FCFF', '#94E5FF', '#438BC5'],
};

function DiamondRim({ side, thickness }: RimProps) {
  const { inner, outer, diamondSplit, diamondOuterRing, plate } = rimDetailRadii(side / 2, thickness);
  const facets = (colors: string[], from: number, to: number) =>
    colors.map((color, first) => (
      <Path
        key={color}
        d={joinPaths(3, (index) => {
          const start = (first + index * colors.length) * 30;
          return segment(side, start, start + 30, from, to);
        })}
        fill={color}
      />
    ));
  return (
    <>
      {facets(DIAMOND_FACETS.outer, diamondSplit, outer)}
      {facets(DIAMOND_FACETS.inner, inner, diamondSplit)}
      <RimRing side={side} r={diamondOuterRing} stroke="#E9FDFF" strokeWidth={plate} opacity={0.85} />
    </>
  );
}

const RIMS = {
  BRONZE: BronzeRim,
  SILVER: SilverRim,
  GOLD: GoldRim,
  PLATINUM: PlatinumRim,
  DIAMOND: DiamondRim,
  MASTER: MasterRim,
};

/** A ranking has hundreds of them, and few sizes. */
const drawnRims = new Map<string, ReactNode>();

function drawRim(rank: LeagueRank, side: number): ReactNode {
  const key = `${rank} ${side}`;
  const rim = drawnRims.get(key) ?? RIMS[rank]({ side, thickness: rimThicknessForRank(rank) });
  drawnRims.set(key, rim);
  return rim;
}

interface LeagueRimOrnamentsProps {
  rank: LeagueRank;
  /** Of the avatar. */
  side: number;
}

/** What tells the leagues apart on a ring a few pixels wide. */
export const LeagueRimOrnaments = memo(function LeagueRimOrnaments({ rank, side }: LeagueRimOrnamentsProps) {
  return (
    <Svg
      aria-hidden
      width={side}
      height={side}
      viewBox={`0 0 ${side} ${side}`}
      style={{ position: 'absolute', pointerEvents: 'none' }}
    >
      {drawRim(rank, side)}
    </Svg>
  );
});
