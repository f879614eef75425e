/*
 * Shows a modal that presents the mobile app with a banner for the current theme and one button
 * per store. Viewing it is tracked here, while a click on a store is handed to `openMobileStore`,
 * which tracks it and opens the link. The `placement` from the caller goes into both events, so
 * that views and clicks can be matched.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { getConfig } from "@/foundation/config/config.instance";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { DeviceMobile } from "@/icons/lib/DeviceMobile";
import { track } from "@/services/analytics/analytics.instance";
import { getMobileStoreLink } from "@/services/desktop-app/download-links";
import { getMobilePlatform, type MobilePlatform } from "@/services/desktop-app/platforms";
import styles from "./MobileAppModal.module.css";
import { openMobileStore } from "./mobile-app-action";

const STORES: { platform: MobilePlatform; label: string }[] = [
  { platform: "iOS", label: "App Store" },
  { platform: "Android", label: "Google Play" },
  { platform: "Huawei", label: "AppGallery" },
];

export function MobileAppModal({ placement, onClose }: { placement: string; onClose: () => void }) {
  const theme = useEffectiveTheme();
  // Sent with the store clicks only; the view event has no path.
  const { pathname: path } = useLocation();
  // Depends on the placement alone, so a change of theme or path while the modal is open doesn't
  // count as another view.
  useEffect(() => {
    const deviceType = getMobilePlatform(navigator.userAgent) ? "mobile" : "desktop";
    track().mobileAppModalViewed({ placement, device_type: deviceType });
  }, [placement]);

  return (
    <ModalPortal>
      <Modal
        variant="introduction"
        closeOnEscPress
        closeOnOverlayPress
        onClose={onClose}
        introductionTitle="Your business, now on mobile."
        introductionBody="Support customers. Close sales. Track performance. From anywhere."
        introductionMedia={{
          src: `${getConfig().cdn.ruxoPath}apps/mobile-app/download-mobile-app-banner-${theme}.svg`,
          alt: "Preview of the Ruxo mobile app on a smartphone",
          width: 600,
          height: 300,
        }}
        introductionFooter={
          <div className={styles.stores}>
            {STORES.map(({ platform, label }) => (
              <Button
                key={platform}
                kind="secondary"
                icon={DeviceMobile}
                href={getMobileStoreLink(platform)}
                onClick={(event) => {
                  // `openMobileStore` opens the same link itself. Without this the browser would
                  // follow the `href` as well, and the store could open twice.
                  event.preventDefault();
                  openMobileStore(platform, { placement, path });
                }}
              >
                {label}
              </Button>
            ))}
          </div>
        }
      />
    </ModalPortal>
  );
}
