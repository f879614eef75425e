import { useLayoutEffect } from "react";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { DARK_SCHEME, resolveTheme } from "@/foundation/theme/resolve-theme";
import { useThemeStore } from "@/foundation/theme/use-theme-store";

/** Inlined into the start page's head, so that it applies before any style sheet has loaded. */
const LOADING_STYLES = `
.fullscreen-loading-animation { position: fixed; inset: 0; display: flex; align-items: center; justify-content: center; background: #fff; }
.fullscreen-loading-animation img { height: 50px; animation: fullscreen-loading-animation 1.6s ease-in-out infinite; }
.fullscreen-loading-animation img + img { display: none; }
@keyframes fullscreen-loading-animation { 50% { opacity: 0.45; } }
@media (prefers-reduced-motion: reduce) { .fullscreen-loading-animation img { animation: none; } }
[data-loading-theme="dark"] .fullscreen-loading-animation { background: #131317; }
[data-loading-theme="dark"] .fullscreen-loading-animation img { display: none; }
[data-loading-theme="dark"] .fullscreen-loading-animation img + img { display: block; }
@media (prefers-color-scheme: dark) {
  :root:not([data-loading-theme="light"]) .fullscreen-loading-animation { background: #131317; }
  :root:not([data-loading-theme="light"]) .fullscreen-loading-animation img { display: none; }
  :root:not([data-loading-theme="light"]) .fullscreen-loading-animation img + img { display: block; }
}`;

/** The page that is shown while the application starts, reloads or signs in again. */
export function FullscreenLoadingAnimation({ id }: { id: string }) {
  const theme = useThemeStore((state) => state.theme);
  const prefersDark = useMediaQuery(DARK_SCHEME);
  const resolved = theme === "system" ? (prefersDark ? "dark" : "light") : resolveTheme(theme);

  useLayoutEffect(() => {
    document.documentElement.setAttribute("data-loading-theme", resolved);
  }, [resolved]);

  return (
    <>
      <style href="fullscreen-loading-animation" precedence="high">
        {LOADING_STYLES}
      </style>
      <main
        id={id}
        data-testid={id}
        data-theme={resolved}
        aria-label="Loading..."
        className="fullscreen-loading-animation"
        suppressHydrationWarning
      >
        <img src="/app/loading.webp" alt="Loading..." />
        <img src="/app/loading-dark.webp" alt="" aria-hidden="true" />
      </main>
    </>
  );
}
