/*
 * Shows the store's icon and hostname beside a tag with its status. The picture is the favicon at
 * the website's own hostname, and the avatar also gets the icon that the store picker uses for the
 * same website, as its custom fallback.
 */
import { WebsiteStatusTag } from "@/channels/websites/WebsiteStatusTag";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Heading } from "@/design-system/heading/Heading";
import { useEffectiveWebsiteStatus } from "@/services/websites/use-effective-website-status";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import styles from "./Store.module.css";
import { getWebsiteIcon } from "./use-store-options";

export function StoreHeader({ websiteUuid }: { websiteUuid: string }) {
  // Suspends while loading, so this component has to stay inside a boundary like the one in
  // SalesStoreArea.
  const { data: website } = useSuspenseWebsite(websiteUuid);
  const { hostname } = website;
  return (
    <header className={styles.header}>
      <div className={styles.store}>
        <Avatar
          type="image"
          shape="rounded-square"
          size="sm"
          alt=""
          src={`https://${hostname}/favicon.ico`}
          customFallbackIcon={getWebsiteIcon(website)}
        />
        <Heading as="h2" size="md" className={styles.hostname}>
          {hostname}
        </Heading>
      </div>
      <WebsiteStatusTag status={useEffectiveWebsiteStatus(website)} />
    </header>
  );
}
