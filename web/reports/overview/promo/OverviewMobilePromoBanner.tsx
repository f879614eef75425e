/*
 * Offers the mobile application in a banner at the top of the content, with store links chosen for
 * the visitor's device. The exported component asks the banner hook whether the banner was closed
 * or postponed and hands one banner entry to the renderer, which draws the promo. The promo lists
 * its stores while rendering, and a click on a store badge reports the download before the browser
 * opens the store in a new window. Closing passes through both the renderer and the hook, under
 * one shared id.
 */
import { BannerRenderer } from "@/design-system/banner/BannerRenderer";
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bars, Chip, IconTile, Panel, Words } from "@/design-system/illustration/shapes";
import { Text } from "@/design-system/text/Text";
import { AppleLogo } from "@/icons/lib/AppleLogo";
import { Apps } from "@/icons/lib/Apps";
import { PlayerPlayFilled } from "@/icons/lib/PlayerPlayFilled";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { track } from "@/services/analytics/analytics.instance";
import { getMobileStoreLink } from "@/services/desktop-app/download-links";
import { getMobilePlatform, type MobilePlatform } from "@/services/desktop-app/platforms";
import { useBannerInteractions } from "../../banners/use-banner-interactions";
import styles from "./OverviewMobilePromoBanner.module.css";

const BANNER_ID = "mobile-promo-banner";

/**
 * `as const` keeps each platform a literal type, so it can be passed on as a `MobilePlatform`. The
 * lead and the name together also form the accessible name of the badge, such as "Get it on Google
 * Play".
 */
const STORES = [
  { platform: "iOS", lead: "Download on the", name: "App Store", icon: AppleLogo },
  { platform: "Android", lead: "Get it on", name: "Google Play", icon: PlayerPlayFilled },
  { platform: "Huawei", lead: "Explore it on", name: "AppGallery", icon: Apps },
] as const;

/** A phone is offered its own store, any other device all of them. */
function listStores() {
  // Reads `navigator`, so it has to run in a browser. It is called on render, not when the module
  // loads.
  const own = getMobilePlatform(navigator.userAgent);
  // With a null platform every entry passes and three badges show. With "Android" the one Google
  // Play entry is left.
  return STORES.filter(({ platform }) => own === null || platform === own);
}

function trackDownload(platform: MobilePlatform) {
  // Huawei clicks go unreported, but the link still opens, since this return doesn't cancel the
  // click.
  if (platform === "Huawei") return;
  track().appDownloadClicked({ app_platform: platform, placement: "reports_overview_promo_banner" });
}

/**
 * A fixed drawing: the amounts and bars are sample figures, not the account's data. The second
 * panel starts at x = 156, 8 units after the first one ends (40 + 108 = 148), so moving or
 * widening one means adjusting the other.
 */
function PhoneIllustration() {
  return (
    <Illustration width={280} height={120} className={styles.image}>
      <Panel x={40} y={14} width={108} height={130}>
        <Words x={12} y={12} size={8} muted>
          Sales today
        </Words>
        <Words x={12} y={24} size={15}>
          $1,240
        </Words>
        <Chip x={67} y={23} width={33} tone="green">
          +18%
        </Chip>
        <Bars x={12} y={50} width={84} height={48} values={[0.3, 0.5, 0.42, 0.7, 1]} />
      </Panel>
      <Panel x={156} y={40} width={104} height={40}>
        <IconTile x={8} y={8} size={24} icon={ShoppingCart} tone="green" />
        <Words x={39} y={9}>
          New order
        </Words>
        <Words x={39} y={22} size={8} muted>
          after a chat
        </Words>
      </Panel>
    </Illustration>
  );
}

function Promo({ onClose }: { onClose: () => void }) {
  return (
    <PromoBanner onClose={onClose} additionalContent={<PhoneIllustration />}>
      <Heading as="h2" size="xs">
        Watch your business{"\u00a0"}grow, live.
      </Heading>
      <Text as="div" className={styles.text}>
        Track sales, chats, and growth as they happen - from anywhere.
      </Text>
      <div className={styles.stores}>
        {listStores().map(({ platform, lead, name, icon }) => (
          <a
            key={platform}
            href={getMobileStoreLink(platform)}
            target="_blank"
            rel="noopener noreferrer"
            aria-label={`${lead} ${name}`}
            className={styles.badge}
            onClick={() => trackDownload(platform)}
          >
            <Icon source={icon} size={20} />
            <span>
              <span className={styles.badge__lead}>{lead}</span> {name}
            </span>
          </a>
        ))}
      </div>
    </PromoBanner>
  );
}

/** Advertises the mobile application, until the user closes it. */
export function OverviewMobilePromoBanner() {
  const { dismissed, remindLaterActive, dismissBanner } = useBannerInteractions(BANNER_ID);
  return (
    <BannerRenderer
      banners={[
        {
          id: BANNER_ID,
          slot: "content-top",
          // Either flag is enough to hide the banner, so a postponed banner stays away even though
          // it wasn't dismissed.
          condition: () => !dismissed && !remindLaterActive,
          render: ({ dismiss }) => (
            <Promo
              onClose={() => {
                // `dismiss` belongs to the renderer and `dismissBanner` to the hook whose flags
                // the condition reads. Both need to hear of the closing.
                dismiss();
                dismissBanner(BANNER_ID);
              }}
            />
          ),
        },
      ]}
    />
  );
}
