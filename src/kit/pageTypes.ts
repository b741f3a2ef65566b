import type { PageChannel } from "./channel";
import { type QueryValue, buildUrl } from "./url";

/** What each page takes, by route. The app fills it in: the kit knows no page. */
export interface PageTypes {}

export type Route = keyof PageTypes;

type Declared<Path, Part extends string> = Path extends Route ? (PageTypes[Path] extends Record<Part, infer Type> ? Type : {}) : {};

/** What a page reads: every value arrives as text, and any may be missing, since an address can come from outside. */
export type QueryOf<Path> = { [Name in keyof Declared<Path, "query">]?: string };
export type PageEnd<Path> = PageChannel<Declared<Path, "receives">, Declared<Path, "sends">>;
export type OpenerEnd<Path> = PageChannel<Declared<Path, "sends">, Declared<Path, "receives">>;

/** An address that remembers its route, so that `openPage` returns a channel with that page's events. */
export type PageUrl<Path = unknown> = string & { readonly route?: Path };

/** The address of a page, with its query escaped. */
export function pageUrl<Path extends Route>(
  route: Path,
  ...[query]: {} extends Declared<Path, "query"> ? [query?: Declared<Path, "query">] : [query: Declared<Path, "query">]
): PageUrl<Path> {
  return buildUrl(`/${route}`, query as Record<string, QueryValue> | undefined);
}
