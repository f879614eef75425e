/*
 * Promotes the desktop app with a short text, a download button and a drawn preview. The button's
 * label and click handler come from one hook, and the button is left out when the desktop bridge
 * is enabled. The preview is static and takes no data.
 */
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { Page } from "@/design-system/page/Page";
import { Text } from "@/design-system/text/Text";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { Chats } from "@/icons/lib/Chats";
import { FileDownload } from "@/icons/lib/FileDownload";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useLogoutDesktop } from "@/services/desktop-app/use-logout-desktop";
import styles from "./DesktopApp.module.css";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * Serves as both the page's meta description and the visible text, so a change here shows in both.
 */
const COPY = "Launches on startup, native notifications, fewer tabs, no distractions.";

export const handle: RouteHandle = { pageTitle: { title: "Desktop app | Settings", description: COPY } };

/**
 * The four rows on the left sit 40 apart and alternate in tone: indexes 0 and 2 are purple, 1 and
 * 3 green. The lines start 6 below the top of each avatar, so the first row has its avatar at 16
 * and its lines at 22.
 */
function DesktopAppPreview() {
  // The notification panel has to come after the chat panel, since later shapes are painted on
  // top. The two overlap: the chat spans 56 to 386 across and starts at 52, while the notification
  // spans 300 to 456 and ends at 64.
  return (
    <Illustration width={480} height={270} label="Ruxo desktop app preview">
      <Panel x={56} y={52} width={330} height={194}>
        {[16, 56, 96, 136].map((y, at) => (
          <g key={y}>
            <Person x={14} y={y} size={26} tone={at % 2 ? "green" : "purple"} />
            <Lines x={48} y={y + 6} widths={[52, 34]} heading />
          </g>
        ))}
        <Bubble x={132} y={18} widths={[112, 68]} />
        <Bubble x={190} y={62} widths={[102, 76]} own />
        <Bubble x={132} y={106} widths={[88]} />
        <Bubble x={228} y={140} widths={[64]} own />
      </Panel>
      <Panel x={300} y={22} width={156} height={42}>
        <IconTile x={9} y={9} size={24} icon={Chats} />
        <Words x={41} y={10}>
          New chat
        </Words>
        <Words x={41} y={23} size={8} muted>
          Hi! Is this still in stock?
        </Words>
      </Panel>
    </Illustration>
  );
}

export default function DesktopAppPage() {
  const { desktopLabel, onDesktopDownloadClick } = useLogoutDesktop();
  return (
    <Page title="Desktop app" width="form-md">
      <section className={styles.promo}>
        <Heading as="h2" size="sm">
          Work better with the desktop app
        </Heading>
        <Text className={styles.copy}>{COPY}</Text>
        {!desktopBridge().isEnabled() && (
          <Button kind="primary" icon={FileDownload} onClick={onDesktopDownloadClick}>
            {desktopLabel}
          </Button>
        )}
      </section>
      <DesktopAppPreview />
    </Page>
  );
}
