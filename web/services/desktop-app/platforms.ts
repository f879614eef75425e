/**
 * Tells the platform from a user agent string by patterns, with null when none matches.
 */
export type MobilePlatform = "iOS" | "Huawei" | "Android";

/** Huawei comes before Android, whose name its devices carry too. */
const MOBILE_PLATFORMS: [MobilePlatform, RegExp][] = [
  ["iOS", /iPhone|iPad|iPod/i],
  ["Huawei", /Huawei|HarmonyOS|HMSCore/i],
  ["Android", /Android/i],
];

export function getMobilePlatform(userAgent: string): MobilePlatform | null {
  return MOBILE_PLATFORMS.find(([, pattern]) => pattern.test(userAgent))?.[0] ?? null;
}

export function getDesktopPlatform(userAgent: string): "macOS" | "Windows" | null {
  // Must come first, since iPhone user agents also contain "Mac OS X" and would pass for a Mac
  // below.
  if (getMobilePlatform(userAgent)) return null;
  if (/Macintosh|Mac OS X/i.test(userAgent)) return "macOS";
  return /Windows/i.test(userAgent) ? "Windows" : null;
}
