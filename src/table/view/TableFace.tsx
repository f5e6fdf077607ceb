import { StyleSheet } from 'react-native';
import { FadeIn } from '../../theme/motion/FadeIn';
import { TableBoard } from './board/TableBoard';
import { ConnectionBanners } from './banners/ConnectionBanners';
import { DuoIntroCard } from './banners/DuoIntroCard';
import { ErrorLine } from './banners/ErrorLine';
import { ReserveUrgencyBanner } from './banners/ReserveUrgencyBanner';
import { LandscapeHand } from './dock/LandscapeHand';
import { PortraitDock } from './dock/PortraitDock';
import { DragLayer } from './drag/DragLayer';
import { TileDragProvider } from './drag/TileDragProvider';
import { RoundBannerLayer } from './layers/RoundBannerLayer';
import { TileFlightLayer } from './layers/TileFlightLayer';
import { TomatoLayer } from './layers/TomatoLayer';
import { useTableLayout } from './layout/TableLayoutProvider';
import { useTableInsets } from './layout/useTableInsets';
import { TableModals } from './modals/TableModals';
import { TableSeats } from './seats/TableSeats';
import { TableFrame } from './TableFrame';
import { followingNow } from './TableNowProvider';
import { TableTopBar } from './TableTopBar';
import { DominoImagePreloader } from './tiles/DominoImagePreloader';

const Messages = followingNow(
  () => (
    <>
      <ConnectionBanners />
      <DuoIntroCard />
      <ErrorLine />
      <TableTopBar />
      <ReserveUrgencyBanner />
    </>
  ),
  { isLate: true },
);

const Results = followingNow(
  () => (
    <>
      <RoundBannerLayer />
      <TableModals />
    </>
  ),
  { isLate: true },
);

/** The table while there is one: what lies later in the tree lies on top. */
export function TableFace() {
  const { isPortrait } = useTableLayout();
  const insets = useTableInsets();
  return (
    <TileDragProvider>
      <DominoImagePreloader />
      <Messages />
      <FadeIn style={[styles.middle, insets]}>
        <TableFrame>
          <TableSeats />
          {/* Over the seats: a place for a tile may reach them. */}
          <TableBoard />
        </TableFrame>
        {isPortrait ? <PortraitDock /> : <LandscapeHand />}
      </FadeIn>
      <Results />
      <TomatoLayer />
      <TileFlightLayer />
      <DragLayer />
    </TileDragProvider>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, minHeight: 0 } });
