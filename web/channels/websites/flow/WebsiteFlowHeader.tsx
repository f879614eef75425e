import { PageHeader } from "@/design-system/page/Page";
import { useShowWebsiteFlowHeader } from "./website-flow-context";

interface WebsiteFlowHeaderProps {
  title: string;
  /** The accessible name of the button that leaves the flow. */
  label: string;
  onClose: () => void;
}

export function WebsiteFlowHeader({ title, label, onClose }: WebsiteFlowHeaderProps) {
  if (!useShowWebsiteFlowHeader()) return null;
  return <PageHeader title={title} back={{ label, onClick: onClose }} />;
}
