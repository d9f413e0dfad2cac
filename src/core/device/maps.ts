/// <reference types="google.maps" />
import { settings } from '../../settings';
import { in_time } from './in-time';

interface MarkedPlace {
  name: string;
  /** The whole address in one line. */
  shop_address: string;
  latitude: string;
  longitude: string;
}

/** One instruction, and its distance. */
export interface RouteStep {
  title: string;
  text: string;
}

/** A build without a key for the maps service has no maps. */
export const maps_available = !!settings.google_maps_key;

let loader: Promise<typeof import('@googlemaps/js-api-loader')> | undefined;

async function load_libraries() {
  loader ??= import('@googlemaps/js-api-loader').then((loader) => {
    loader.setOptions({ key: settings.google_maps_key });
    return loader;
  });
  const { importLibrary } = await loader;
  return Promise.all([importLibrary('maps'), importLibrary('marker'), importLibrary('routes')]);
}

/** A map with one marked place, and the route to it by car. */
export class RouteMap {
  private lines: google.maps.Polyline[] = [];

  private constructor(
    private readonly map: google.maps.Map,
    private readonly marker: google.maps.marker.AdvancedMarkerElement,
    private readonly label: google.maps.InfoWindow,
    private readonly routes: google.maps.RoutesLibrary,
  ) {}

  /** Fails when the maps service can't be reached. */
  static async create(element: HTMLElement): Promise<RouteMap> {
    // Without a second request, as this service's script must not run twice.
    const [{ Map, InfoWindow }, { AdvancedMarkerElement }, routes] = await in_time(load_libraries());
    const map = new Map(element, {
      zoom: 13,
      mapId: settings.google_map_id,
      fullscreenControl: false,
      streetViewControl: false,
    });
    return new RouteMap(map, new AdvancedMarkerElement({ map }), new InfoWindow(), routes);
  }

  show({ name, shop_address, latitude, longitude }: MarkedPlace): void {
    const position = { lat: Number(latitude), lng: Number(longitude) };
    const text = document.createElement('address');
    text.innerText = `${name}\n${shop_address}`;
    this.map.setCenter(position);
    this.marker.position = position;
    this.label.setContent(text);
    this.label.open(this.map, this.marker);
  }

  /** Draws the route and returns its steps, or null when there is none. */
  async draw_route(origin: string, destination: string): Promise<RouteStep[] | null> {
    const fields = ['path', 'legs', 'viewport'];
    const request = { origin, destination, fields, travelMode: 'DRIVING' as const };
    const route = await in_time(this.routes.Route.computeRoutes(request)).then(
      ({ routes }) => routes?.[0],
      () => undefined,
    );
    if (!route) return null;
    this.clear_route();
    this.lines = route.createPolylines();
    for (const line of this.lines) line.setMap(this.map);
    if (route.viewport) this.map.fitBounds(route.viewport);
    return (route.legs ?? [])
      .flatMap((leg) => leg.steps)
      .map((step) => ({ title: step.instructions ?? '', text: step.localizedValues?.distance ?? '' }));
  }

  clear_route(): void {
    for (const line of this.lines) line.setMap(null);
    this.lines = [];
  }
}
