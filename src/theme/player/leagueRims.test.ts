import { MASTER_RUBY_ANGLES, masterPlateSpan, masterRubyDiamond, masterRubyFillet } from './leagueRims';

test('every ruby sits halfway between two plates, inside the band that carries it', () => {
  MASTER_RUBY_ANGLES.forEach((angle, index) => {
    const [, end] = masterPlateSpan(index);
    const [nextStart] = masterPlateSpan(index + 1);
    expect(angle).toBe((end + nextStart) / 2);
  });

  // An avatar of 36 px: the band lies 15.95 px from its middle.
  expect(masterRubyFillet(18, 4)).toEqual({ radius: 15.95, width: expect.closeTo(1.47) });
  expect(masterRubyDiamond(18, 4, 90).outline).toBe(
    'M35.420 18.000L33.950 19.691L32.480 18.000L33.950 16.309Z',
  );
});
