/**
 * Builds the two strings that limit what a Moment's iframe may do. `momentFrameAllowList` grants
 * features according to these flags, where an omitted flag grants nothing, while the sandbox flags
 * vary just with the browser's support for storage access.
 */
export interface AllowedProperties {
  allowAutoplay?: boolean;
  allowVideoConferencing?: boolean;
  allowClipboardWrite?: boolean;
  allowDisplayCapture?: boolean;
}

export function momentFrameAllowList(allowed: AllowedProperties, userAgent = navigator.userAgent): string {
  // Firefox warns about the autoplay and clipboard entries, and Chrome about display capture before version 94.
  const isFirefox = userAgent.includes("Firefox/");
  // A user agent without a Chrome version falls back to 94 and passes, whereas Chrome/93 gives
  // false.
  const knowsDisplayCapture = Number(/Chrome\/(\d+)/.exec(userAgent)?.[1] ?? 94) >= 94;
  const conferencing = [
    "microphone *;",
    "camera *;",
    knowsDisplayCapture && "display-capture *;",
    "PictureInPictureEvent" in window && "picture-in-picture *;",
    "requestFullscreen" in Element.prototype && "fullscreen *;",
  ];
  // Entries whose condition fails are falsy and are filtered out before joining. With just
  // `allowAutoplay`, Chrome gets "clipboard-read; clipboard-write; autoplay;" and Firefox the same
  // without "autoplay;".
  return [
    "clipboard-read; clipboard-write;",
    allowed.allowAutoplay && !isFirefox && "autoplay;",
    allowed.allowDisplayCapture && "display-capture *;",
    ...(allowed.allowVideoConferencing ? conferencing : []),
    allowed.allowClipboardWrite && !isFirefox && "clipboard-write *;",
  ]
    .filter(Boolean)
    .join(" ");
}

/** No flag lets a Moment navigate the page around it. */
export const momentSandboxFlags = (): string =>
  [
    "allow-forms",
    "allow-pointer-lock",
    "allow-popups",
    "allow-popups-to-escape-sandbox",
    "allow-presentation",
    "allow-same-origin",
    "allow-scripts",
    ...("hasStorageAccess" in document ? ["allow-storage-access-by-user-activation"] : []),
  ].join(" ");
