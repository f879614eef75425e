/*
 * Offers the app downloads in the profile menu, in one of two forms. On a mobile device or inside
 * the desktop app, the whole entry is a single action for the mobile app. Elsewhere it holds an
 * icon button for the mobile app and, if there is a download for it, another for the desktop app.
 * What the mobile download does is decided by `getMobileAppAction`, and the modal it may ask for
 * is opened by the parent.
 */
import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import type { IconComponent } from "@/icons/icon-component";
import { DeviceDesktop } from "@/icons/lib/DeviceDesktop";
import { DeviceMobile } from "@/icons/lib/DeviceMobile";
import { track } from "@/services/analytics/analytics.instance";
import { getDesktopAppDownloadLink } from "@/services/desktop-app/download-links";
import { getMobilePlatform } from "@/services/desktop-app/platforms";
import { getMobileAppAction } from "../mobile-app/mobile-app-action";
import styles from "./ProfileMenu.module.css";
import { MenuCaption } from "./SwitchMenuItem";

/**
 * Exported because the modal opened from here has to report the same placement as this entry.
 */
export const MOBILE_APP_PLACEMENT = "profile_menu_mobile_icon";

/**
 * Shows only an icon, so the label serves as both the accessible name and the tooltip.
 */
function DownloadButton({
  label,
  ...button
}: {
  label: string;
  icon: IconComponent;
  href: string;
  onClick: () => void;
}) {
  return (
    <Button
      {...button}
      kind="plain"
      size="sm"
      aria-label={label}
      tooltipContent={label}
      tooltipProps={{ kind: "invert", placement: "top", portal: true, hoverOnDelay: 400, closeOnTriggerBlur: true }}
    />
  );
}

export function DownloadAppsMenuItem({ onOpenMobileAppModal }: { onOpenMobileAppModal: () => void }) {
  const { pathname: path } = useLocation();
  const { handleClick, href, label } = getMobileAppAction({
    onOpenMobileAppModal,
    placement: MOBILE_APP_PLACEMENT,
    path,
  });

  // The desktop app isn't offered to those who already run it or can't use it on their device. In
  // the desktop app on a computer, the click opens the modal; on a phone, it goes to the store.
  if (desktopBridge().isEnabled() || getMobilePlatform(navigator.userAgent)) {
    return (
      <RichMenuItem keepOpenOnClick onClick={handleClick}>
        <MenuCaption>Download mobile app</MenuCaption>
        <Icon source={DeviceMobile} size="small" className={styles.secondary} />
      </RichMenuItem>
    );
  }

  const desktopApp = getDesktopAppDownloadLink();
  function downloadDesktopApp(): void {
    // The button below is left out in this case, but the type still has to be narrowed here.
    if (!desktopApp) return;
    // The placement differs from that of the mobile app, which keeps the two entries apart in
    // analytics.
    track().appDownloadClicked({
      app_platform: desktopApp.platform,
      placement: "profile_menu",
      path,
    });
    openExternalUrl(desktopApp.link);
  }

  // The entry prevents the default of every click, so the links are only followed by their handlers.
  return (
    <RichMenuItem keepOpenOnClick>
      <MenuCaption>Download apps</MenuCaption>
      <div className={styles.controls}>
        <DownloadButton icon={DeviceMobile} label={label} href={href} onClick={handleClick} />
        {desktopApp && (
          <DownloadButton
            icon={DeviceDesktop}
            label="Download desktop app"
            href={desktopApp.link}
            onClick={downloadDesktopApp}
          />
        )}
      </div>
    </RichMenuItem>
  );
}
