interface PointPackage {
  id: number;
  /** The product's id in the phone's own store, too. */
  skuCode: string;
  points: number;
  /** Songs that the points pay for. */
  songs: number;
  yuan: number;
  dollars: number;
}

/** What the recharge page sells. */
export const pointPackages: PointPackage[] = [
  { id: 26, skuCode: "vornel.points.100", points: 100, songs: 10, yuan: 10, dollars: 1.49 },
  { id: 27, skuCode: "vornel.points.300", points: 300, songs: 30, yuan: 27, dollars: 3.99 },
  { id: 28, skuCode: "vornel.points.600", points: 600, songs: 60, yuan: 48, dollars: 6.99 },
  { id: 29, skuCode: "vornel.points.1500", points: 1500, songs: 150, yuan: 105, dollars: 14.99 },
];
