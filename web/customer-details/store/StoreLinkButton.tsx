import { Button, type ButtonProps } from "@/design-system/button/Button";
import { safeLink } from "@/foundation/links/safe-link";
import { websiteLink } from "@/foundation/links/website-link";
import { OpenInNew } from "@/icons/lib/OpenInNew";

interface StoreLinkButtonProps extends Pick<ButtonProps, "className" | "onClick"> {
  url: string | null | undefined;
  label: string;
  tooltip?: string;
  tooltipPlacement?: "top" | "top-end";
}

/** Opens a store's page in a new tab. The URL comes from the store, so an unsafe one renders nothing. */
export function StoreLinkButton({
  url,
  label,
  tooltip = label,
  tooltipPlacement = "top",
  ...button
}: StoreLinkButtonProps) {
  const href = safeLink(url && websiteLink(url));
  if (!href) return null;
  return (
    <Button
      {...button}
      href={href}
      target="_blank"
      rel="noopener noreferrer"
      kind="plain"
      size="xs"
      icon={OpenInNew}
      aria-label={label}
      tooltipContent={tooltip}
      tooltipProps={{ portal: true, placement: tooltipPlacement }}
    />
  );
}
