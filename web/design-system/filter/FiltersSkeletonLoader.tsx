import { SkeletonText } from "../skeleton/SkeletonText";

/** Keeps the place of a chip whose options are still on their way. */
export function FiltersSkeletonLoader() {
  return <SkeletonText animated width={138} height={32} />;
}
