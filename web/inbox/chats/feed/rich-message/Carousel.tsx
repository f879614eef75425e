import { Children, type ReactNode, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useHorizontalScroll } from "@/design-system/measurement/use-horizontal-scroll";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import styles from "./Carousel.module.css";

interface CarouselProps {
  children: ReactNode;
  /** In pixels. */
  cardWidth?: number;
}

/** Cards side by side, with buttons where there are more than fit. */
export function Carousel({ children, cardWidth = 230 }: CarouselProps) {
  const [list, setList] = useState<HTMLUListElement | null>(null);
  const { canScrollLeft, canScrollRight, scroll } = useHorizontalScroll(list, cardWidth);
  return (
    <div className={styles.carousel}>
      <ul ref={setList} className={styles.list}>
        {Children.map(children, (child) => (
          <li className={styles.item} style={{ width: cardWidth }}>
            {child}
          </li>
        ))}
      </ul>
      {canScrollLeft && (
        <Button
          kind="float"
          size="sm"
          className={styles.previous}
          icon={ArrowBack}
          aria-label="Previous"
          onClick={() => scroll("left")}
        />
      )}
      {canScrollRight && (
        <Button
          kind="float"
          size="sm"
          className={styles.next}
          icon={ArrowForward}
          aria-label="Next"
          onClick={() => scroll("right")}
        />
      )}
    </div>
  );
}
