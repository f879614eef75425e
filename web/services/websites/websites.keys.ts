const WEBSITES = "websites";

export const websitesKeys = {
  /** Every loaded page of the websites. */
  infinite: [WEBSITES, "websites", "infinite"],
  /** Used to check whether the widget is active on any website. */
  inactive: [WEBSITES, "inactive-websites"],
};
