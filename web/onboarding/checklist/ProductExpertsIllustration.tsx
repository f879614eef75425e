import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Person } from "@/design-system/illustration/shapes";

/** The people behind the support chat. */
export const ProductExpertsIllustration = ({ className }: { className?: string }) => (
  <Illustration width={120} height={80} tone="purple" label="Product experts" className={className}>
    <Person x={14} y={26} size={36} tone="blue" />
    <Person x={40} y={34} size={36} tone="yellow" />
    <Bubble x={68} y={12} widths={[24, 16]} own />
  </Illustration>
);
