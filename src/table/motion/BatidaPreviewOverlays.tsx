/*
 * Lays the table's own texts over a preview, with points taken from the score rule of the chosen
 * win type and a fixed name for the winner. It keeps no clock: the caller decides when the texts
 * are visible.
 */
import { StyleSheet } from 'react-native';
import { FadeIn } from '../../theme/motion/FadeIn';
import { batidaPointsHeadline, batidaTypeLabel } from '../results/roundResultTexts';
import type { WinType } from '../rules/resultTypes';
import { scoreRuleByWinType } from '../rules/scoreRules';
import { BatidaStageLabels } from './BatidaStageLabels';
import type { ResolvedCosmeticPlan } from './resolveCosmeticPlan';

interface BatidaPreviewOverlaysProps extends Pick<ResolvedCosmeticPlan, 'profile' | 'source'> {
  winType: WinType;
  /** The stage's side. */
  stage: number;
  fontScale?: number;
  labelsVisible: boolean;
}

/** What the table would write on the animation if the player had won in this way. */
export function BatidaPreviewOverlays(props: BatidaPreviewOverlaysProps) {
  const { profile, source, winType, stage, fontScale = 1, labelsVisible } = props;
  // FadeIn is mounted only when the texts are due, so the fade begins then and not unseen
  // beforehand.
  if (!labelsVisible) return null;
  const { points } = scoreRuleByWinType(winType, false);
  return (
    <FadeIn style={styles.texts}>
      <BatidaStageLabels
        plan={{ profile, source }}
        side={stage}
        fontScale={fontScale}
        winnerName="VOCÊ"
        typeLabel={batidaTypeLabel(winType)}
        points={batidaPointsHeadline({ blocked: false, points })}
      />
    </FadeIn>
  );
}

/**
 * Touches pass through the texts to what lies below.
 */
const styles = StyleSheet.create({ texts: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
