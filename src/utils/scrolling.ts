/** Scrolls a row sideways until this child is in its middle. */
export function scrollToCentre(row: HTMLElement, child: Element | null | undefined, behavior: ScrollBehavior = "smooth") {
  if (!(child instanceof HTMLElement)) return;
  row.scrollTo({ left: child.offsetLeft - (row.clientWidth - child.offsetWidth) / 2, behavior });
}

/** Whether a scroll event's area has at most `distance` px left below. */
export function isNearBottom({ target }: Event, distance: number): boolean {
  const { scrollTop, clientHeight, scrollHeight } = target as HTMLElement;
  return scrollTop + clientHeight >= scrollHeight - distance;
}
