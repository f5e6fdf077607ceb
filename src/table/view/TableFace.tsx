import { StyleSheet, View } from 'react-native';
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
import { uprightTableTop } from './layout/tableSize';
import { TableModals } from './modals/TableModals';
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
  const { isPortrait, topInset, bottomInset } = useTableLayout();
  const upright = { paddingTop: uprightTableTop(topInset), paddingBottom: Math.max(bottomInset, 12) };
  return (
    <TileDragProvider>
      <DominoImagePreloader />
      <Messages />
      <View style={[styles.middle, isPortrait ? [styles.upright, upright] : styles.lying]}>
        <TableFrame />
        {isPortrait ? <PortraitDock /> : <LandscapeHand />}
      </View>
      <Results />
      <TomatoLayer />
      <TileFlightLayer />
      <DragLayer />
    </TileDragProvider>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, minHeight: 0 },
  upright: { paddingHorizontal: 10 },
  lying: { paddingHorizontal: 8, paddingVertical: 2 },
});
