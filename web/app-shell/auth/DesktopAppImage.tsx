/*
 * Shows a picture button whose image follows the colour theme and the width of the window. Screens
 * up to 768 pixels wide get the mobile picture, others the desktop one.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { useTheme } from "@/foundation/theme/ThemeProvider";
import styles from "./keep-on-chatting.module.css";

/** The desktop application in the colours of the page; a click does what the button beside it does. */
export function DesktopAppImage({ onClick }: { onClick: () => void }) {
  const { theme, systemTheme } = useTheme();
  // "system" is no appearance in itself, so it is resolved first; a dark one gives a file name
  // ending in `mobile--dark.webp`.
  const appearance = theme === "system" ? systemTheme : theme;
  const getUrl = (screen: "mobile" | "desktop") =>
    joinUrl(`auth/logout/logout-download-desktop-app-${screen}--${appearance}.webp`, getConfig().cdn.ruxoPath);
  return (
    <button type="button" className={styles.picture} onClick={onClick}>
      <picture>
        <source media="(max-width: 768px)" srcSet={getUrl("mobile")} width={480} height={360} />
        <img src={getUrl("desktop")} width={960} height={640} alt="Ruxo desktop app" />
      </picture>
    </button>
  );
}
