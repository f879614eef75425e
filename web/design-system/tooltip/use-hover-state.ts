/*
 * Keeps a hover flag with two handlers that stay the same between renders, so memoized children
 * aren't disturbed.
 */
import { useCallback, useState } from "react";

export function useHoverState(initialValue = false) {
  const [isHovered, setIsHovered] = useState(initialValue);
  const handleMouseOver = useCallback(() => setIsHovered(true), []);
  const handleMouseOut = useCallback(() => setIsHovered(false), []);
  return { isHovered, handleMouseOver, handleMouseOut };
}
