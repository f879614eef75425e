import { Button } from "@/design-system/button/Button";
import { PageHeader } from "@/design-system/page/Page";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { useShowWebsiteFlowHeader } from "./website-flow-context";

interface WebsiteFlowHeaderProps {
  title: string;
  /** The accessible name of the button that leaves the flow. */
  label: string;
  onClose: () => void;
}

export function WebsiteFlowHeader({ title, label, onClose }: WebsiteFlowHeaderProps) {
  if (!useShowWebsiteFlowHeader()) return null;
  const close = <Button kind="plain" size="sm" icon={ArrowBack} tooltipContent={label} onClick={() => onClose()} />;
  return <PageHeader title={title} leading={close} />;
}
