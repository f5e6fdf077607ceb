/** The table's green cloth under the lamp, without an edge: the app clips it. */
export function felt() {
  const [width, height] = [400, 780];
  // The cloth is opaque and comes first, then the lamp's glow and the weave lie on it. The weave's
  // matrix sets one pale colour and takes its alpha from the noise: .55 × alpha − .17, so noise
  // under about .31 leaves no thread.
  const content = `
    <defs>
      <filter id="weave" x="0" y="0" width="100%" height="100%">
        <feTurbulence type="fractalNoise" baseFrequency=".9 .55" numOctaves="2" seed="4"/>
        <feColorMatrix values="0 0 0 0 1  0 0 0 0 1  0 0 0 0 .9  0 0 0 .55 -.17"/>
      </filter>
      <radialGradient id="cloth" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1"
        gradientTransform="translate(184 362) scale(290 390)">
        <stop offset="0" stop-color="#165A32"/><stop offset=".36" stop-color="#124A29"/>
        <stop offset=".7" stop-color="#0C351F"/><stop offset="1" stop-color="#072416"/>
      </radialGradient>
      <radialGradient id="lamp" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1"
        gradientTransform="translate(170 340) scale(190 230)">
        <stop offset="0" stop-color="#FFD569" stop-opacity=".09"/>
        <stop offset="1" stop-color="#FFD569" stop-opacity="0"/>
      </radialGradient>
    </defs>
    <rect width="100%" height="100%" fill="url(#cloth)"/>
    <rect width="100%" height="100%" fill="url(#lamp)"/>
    <rect width="100%" height="100%" filter="url(#weave)" opacity=".07"/>`;
  // Only what belongs inside the svg element, since `render` puts that around it with this width
  // and height.
  return { width, height, content };
}
