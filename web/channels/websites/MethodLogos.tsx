import { AvatarStack, type StackAvatar } from "@/design-system/avatar-stack/AvatarStack";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { INSTALLATION_METHODS } from "./installation-methods";

const PLATFORM_LOGOS = (["wordpress", "shopify", "gtm", "webflow"] as const).map(
  (method) => INSTALLATION_METHODS[method].icon,
);

/** A row of overlapping logos, by default those of the platforms that the widget can be installed through. */
export function MethodLogos({ label, logos = PLATFORM_LOGOS }: { label: string; logos?: IconComponent[] }) {
  const avatars = logos.map(
    (icon): StackAvatar => ({
      type: "icon",
      icon,
      iconColor: DesignToken.ContentBasicPrimary,
      backgroundColor: DesignToken.SurfaceTertiaryDefault,
    }),
  );
  return <AvatarStack aria-label={label} avatars={avatars} maxVisible={4} overlap={24} size="sm" />;
}
