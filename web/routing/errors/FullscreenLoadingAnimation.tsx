/*
 * Shows the loading screen in the theme that the user has chosen, and also writes that theme to
 * the root element.
 */
import { useLayoutEffect } from "react";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { DARK_SCHEME, resolveTheme } from "@/foundation/theme/resolve-theme";
import { useThemeStore } from "@/foundation/theme/use-theme-store";

/** Shown while the application starts, reloads or signs in again. Its styles are in `index.html`, which shows it first. */
export function FullscreenLoadingAnimation({ id }: { id: string }) {
  const theme = useThemeStore((state) => state.theme);
  const prefersDark = useMediaQuery(DARK_SCHEME);
  // For "system" the media query decides, so the screen follows a change of the system's scheme
  // while it is visible.
  const resolved = theme === "system" ? (prefersDark ? "dark" : "light") : resolveTheme(theme);

  // A layout effect runs before the browser paints, so no frame appears with the wrong theme.
  // Nothing removes the attribute on unmount.
  useLayoutEffect(() => {
    document.documentElement.setAttribute("data-loading-theme", resolved);
  }, [resolved]);

  return (
    <main
      id={id}
      data-testid={id}
      data-theme={resolved}
      aria-label="Loading..."
      className="fullscreen-loading-animation"
    >
      <img src="/app/loading.webp" alt="Loading..." />
      <img src="/app/loading-dark.webp" alt="" aria-hidden="true" />
    </main>
  );
}
