/*
 * Shows the desktop application's sign-in page, whose button opens the sign-in address in the
 * system browser through the desktop bridge. The loader keeps ordinary browsers out, as the button
 * depends on that bridge. Nothing here waits for the outcome: it arrives later as a separate
 * navigation to the app callback route, which returns here with a toast if the sign-in fails.
 */
import { redirect } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { RuxoLogoFull } from "@/icons/lib/RuxoLogoFull";
import { authService } from "@/services/auth/auth.instance";
import styles from "./app-sign-in.module.css";
import image2x from "./images/chat-inbox@2x.webp";
import image from "./images/chat-inbox.webp";

export function loader() {
  // Throwing the redirect stops the route before its component renders, so a browser goes to the
  // inbox without seeing this page.
  if (!desktopBridge().isEnabled()) throw redirect("/inbox");
  return null;
}

function logIn(): void {
  const url = authService().getAppAuthenticationUrl();
  // Without an address the click does nothing. The promise is dropped on purpose, since the page
  // has no state that depends on the window having opened.
  if (url) void desktopBridge().openBrowserWindow(url);
}

/** The first page of the desktop application: the sign-in itself happens in the system browser. */
export default function AppSignInPage() {
  return (
    <main className={styles.page}>
      {desktopBridge().isEnabled() && <div className={styles["window-handle"]} />}
      <div className={styles["sign-in"]}>
        <Icon source={RuxoLogoFull} size="xxxlarge" aria-label="Ruxo" />
        <Heading as="h1" size="xl" textAlign="center">
          Ruxo Intelligence
          <br /> at your service
        </Heading>
        <Button kind="primary" size="lg" onClick={logIn}>
          Log in
        </Button>
        <div className={styles.hint}>
          <Icon source={OpenInNew} size="small" color={DesignToken.ContentBasicSecondary} />
          <Text size="sm">
            You'll be redirected to your browser to log in.
            <br />
            Then you'll return here.
          </Text>
        </div>
      </div>
      <div className={styles.illustration}>
        <img
          src={image}
          srcSet={`${image} 1x, ${image2x} 2x`}
          // biome-ignore lint/a11y/noRedundantAlt: "Application" alone would sound like the application itself.
          alt="Application image"
          loading="lazy"
        />
      </div>
    </main>
  );
}
