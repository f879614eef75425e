import { useHref } from "react-router";
import { Button, type ButtonProps } from "@/design-system/button/Button";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { useReportLink } from "./report-link";

/** Opens another report in a new window, with the range of the open one. */
export function ReportLinkButton({ to, ...button }: ButtonProps & { to: string }) {
  const href = useHref(useReportLink(to));
  return (
    <Button
      kind="plain"
      size="xs"
      icon={OpenInNew}
      iconPosition="right"
      href={href}
      target="_blank"
      rel="noopener noreferrer"
      {...button}
    />
  );
}
