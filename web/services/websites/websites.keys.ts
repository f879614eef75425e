const WEBSITES = "websites";

export const websitesKeys = {
  /** Every loaded page of the websites. */
  infinite: [WEBSITES, "websites", "infinite"],
  /** Says whether the widget is at work anywhere. */
  inactive: [WEBSITES, "inactive-websites"],
};
