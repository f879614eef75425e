/*
 * Shows the page people reach after logging out, with a way to log in again and an offer of the
 * desktop application. The loader picks the login address from the `login` parameter, and the page
 * puts it on the button as a plain link. The download button and the picture share the
 * label-and-click hook's handler, so both do the same.
 */
import { useLoaderData } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { FileDownload } from "@/icons/lib/FileDownload";
import { RuxoLogoFull } from "@/icons/lib/RuxoLogoFull";
import { authService } from "@/services/auth/auth.instance";
import { useLogoutDesktop } from "@/services/desktop-app/use-logout-desktop";
import { DesktopAppImage } from "./DesktopAppImage";
import styles from "./keep-on-chatting.module.css";
import { CHAT_APPLICATION_LOGIN } from "./paths";

export function loader({ request }: { request: Request }) {
  // The value has to match exactly: `?login=quintaro` selects the legacy application, while a
  // missing or different value gets the ordinary sign-in.
  const isChatApplication = new URL(request.url).searchParams.get("login") === CHAT_APPLICATION_LOGIN;
  // The address is generated here and not in the component, so rendering the page again keeps the
  // same link.
  return { loginUrl: isChatApplication ? getConfig().web.quintaroAgentApp : authService().generateAuthenticationUrl() };
}

/** The page after logging out. */
export default function KeepOnChattingPage() {
  const { loginUrl } = useLoaderData<typeof loader>();
  const { desktopLabel, onDesktopDownloadClick } = useLogoutDesktop();
  return (
    <main className={styles.page}>
      <header className={styles.header}>
        <Icon source={RuxoLogoFull} size="xxxlarge" aria-label="Ruxo" />
        <div className={styles.login}>
          <Text>You've logged out.</Text>
          <Button href={loginUrl}>Log in</Button>
        </div>
      </header>
      <section className={styles.promotion}>
        <div className={styles.words}>
          <Heading as="h1" size="xl">
            Never miss a conversation
          </Heading>
          <Text as="p" size="lg">
            With the desktop app you keep on chatting with customers, even when your browser is closed.
          </Text>
          <Button kind="primary" size="lg" icon={FileDownload} onClick={onDesktopDownloadClick}>
            {desktopLabel}
          </Button>
        </div>
        <DesktopAppImage onClick={onDesktopDownloadClick} />
      </section>
    </main>
  );
}
