/** In pixels and milliseconds. */
export const ISLAND = {
  topBarHeight: 60,
  logoSizeBig: 36,
  logoSizeSmall: 32,
  avatarSizeBig: 36,
  avatarSizeSmall: 32,
  maxLabelWidthExpandedNormal: 190,
  maxLabelWidthExpandedLarge: 210,
  maxLabelWidthCollapsed: 150,
  titleFontSize: 14,
  subtitleFontSize: 12,
  messageFontSize: 13,
  labelDuration: 250,
  fadeDuration: 300,
};
