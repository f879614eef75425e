import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import styles from "./SearchSkeleton.module.css";

/** In the middle of the top bar, for as long as the search isn't there. */
export const SearchSkeleton = () => <SkeletonText animated height={30} className={styles.search} />;
