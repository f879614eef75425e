/*
 * Shows a store's icon with a tooltip that holds its name and host. For a platform without a logo
 * it loads the store's favicon in the background, and the platform's icon is shown while none has
 * loaded. A URL that yields no link appears as text without a target.
 */
import { useEffect, useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { safeLink } from "@/foundation/links/safe-link";
import styles from "./Store.module.css";
import { getPlatformIcon, getPlatformLogo } from "./store-platforms";

/** The URL of the last image that has loaded; it stays while the next one is loading. */
function useLoadedImage(url: string | null): string | null {
  const [loaded, setLoaded] = useState<string | null>(null);
  useEffect(() => {
    // Clears the previous image, so that a store without a favicon URL doesn't keep another
    // store's.
    if (!url) return setLoaded(null);
    const image = new Image();
    image.onload = () => setLoaded(url);
    image.onerror = () => setLoaded(null);
    image.src = url;
    // Keeps a slow image of the former URL from replacing the state of the current one.
    return () => {
      image.onload = null;
      image.onerror = null;
    };
  }, [url]);
  return loaded;
}

/** A store's favicon or its platform's icon, with the store's name and host in a tooltip. */
export function StoreIcon({ name, url, platform }: { name: string; url?: string; platform: string }) {
  const icon = getPlatformIcon(platform);
  const href = safeLink(url);
  const favicon = useLoadedImage(href && !getPlatformLogo(platform) ? `${href.replace(/\/$/, "")}/favicon.ico` : null);
  const trigger = favicon ? (
    <Avatar type="image" size="3xs" src={favicon} alt={`Store ${name} icon`} customFallbackIcon={icon} />
  ) : (
    <Icon source={icon} size="medium" color={DesignToken.ContentBasicDisabled} />
  );
  return (
    <Tooltip kind="invert" placement="top-start" portal triggerRenderer={trigger}>
      <Text as="div" semiBold>
        {name}
      </Text>
      {url && (
        <a className={styles.host} href={href ?? undefined} target="_blank" rel="noopener noreferrer">
          <Icon source={icon} size="small" />
          {href ? new URL(href).host : url}
        </a>
      )}
    </Tooltip>
  );
}
