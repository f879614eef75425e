/** How many pixels a key moves the border of a panel or a column. */
export const RESIZE_STEPS: Partial<Record<string, number>> = { ArrowLeft: -16, ArrowRight: 16 };
