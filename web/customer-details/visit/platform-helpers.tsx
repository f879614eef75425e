/*
 * Finds icons and texts for browsers, systems and devices, and renders them as icon tags with a
 * tooltip. The lookups return undefined for a name that isn't listed, which lets the caller leave
 * that tag out. DevicePlatformTag does both steps for a device; for the others the caller passes
 * the result to IconTooltipTag.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import { AndroidLogo } from "@/icons/lib/AndroidLogo";
import { AppleLogo } from "@/icons/lib/AppleLogo";
import { ChromeLogo } from "@/icons/lib/ChromeLogo";
import { DeviceDesktop } from "@/icons/lib/DeviceDesktop";
import { DeviceMobile } from "@/icons/lib/DeviceMobile";
import { EdgeLogo } from "@/icons/lib/EdgeLogo";
import { FirefoxLogo } from "@/icons/lib/FirefoxLogo";
import { LinuxLogo } from "@/icons/lib/LinuxLogo";
import { OperaLogo } from "@/icons/lib/OperaLogo";
import { SafariLogo } from "@/icons/lib/SafariLogo";
import { WindowsLogo } from "@/icons/lib/WindowsLogo";

export interface Platform {
  icon: IconComponent;
  text: string;
}

/**
 * Names are matched exactly, including case, so they have to be spelled as the user agent reader
 * returns them: "chrome" would find nothing.
 */
const BROWSER_ICONS = new Map([
  ["Chrome", ChromeLogo],
  ["Safari", SafariLogo],
  ["Firefox", FirefoxLogo],
  ["Edge", EdgeLogo],
  ["Opera", OperaLogo],
]);

/**
 * macOS and iOS share a logo, so only the tooltip's text tells them apart.
 */
const SYSTEM_ICONS = new Map([
  ["Windows", WindowsLogo],
  ["macOS", AppleLogo],
  ["iOS", AppleLogo],
  ["Android", AndroidLogo],
  ["Linux", LinuxLogo],
  ["Chrome OS", ChromeLogo],
]);

export const DEVICE_PLATFORMS = {
  desktop: { icon: DeviceDesktop, text: "Desktop" },
  mobile: { icon: DeviceMobile, text: "Mobile" },
};

export const getBrowserIcon = ({ brand }: { brand: string }): IconComponent | undefined => BROWSER_ICONS.get(brand);

/**
 * A system without an icon gives undefined rather than a platform with a name alone, so a Platform
 * can be rendered without further checks.
 */
export function getSystemPlatform(name: string): Platform | undefined {
  const icon = SYSTEM_ICONS.get(name);
  return icon && { icon, text: name };
}

/**
 * The two comparisons also narrow the string to the keys of DEVICE_PLATFORMS, which the typed
 * lookup needs. Another device, such as "tablet", gives undefined.
 */
export const getDevicePlatform = (device: string): Platform | undefined =>
  device === "desktop" || device === "mobile" ? DEVICE_PLATFORMS[device] : undefined;

interface IconTooltipTagProps {
  icon: IconComponent;
  tooltipContent: string;
  dataTestId?: string;
}

/**
 * The tag shows no text, so the tooltip's content is also its accessible name.
 */
export function IconTooltipTag({ icon, tooltipContent, dataTestId }: IconTooltipTagProps) {
  const tag = (
    <Tag iconOnly role="img" aria-label={tooltipContent} data-testid={dataTestId}>
      <Icon source={icon} size="small" />
    </Tag>
  );
  return (
    <Tooltip kind="invert" placement="top" portal focusableTrigger hoverOnDelay={600} triggerRenderer={tag}>
      {tooltipContent}
    </Tooltip>
  );
}

/**
 * Renders nothing for a device other than desktop or mobile.
 */
export function DevicePlatformTag({ device }: { device: string }) {
  const platform = getDevicePlatform(device);
  return platform && <IconTooltipTag icon={platform.icon} tooltipContent={platform.text} />;
}
