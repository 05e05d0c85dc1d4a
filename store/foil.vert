VARYING vec2 place;    // position on the pack, 0 to 1 from its lower left corner
VARYING vec2 print;    // position on the image, which is not mirrored on the back
VARYING vec3 facing;
VARYING vec3 eye;

// How far the foil bulges out: flat at the sealed ends, full in the middle, and open where the strip is cut off.
float bulge(vec2 at) {
  float across = 1.0 - pow(abs(at.x * 2.0 - 1.0), 2.4);
  float below = smoothstep(0.05, 0.45, at.y);
  float above = smoothstep(0.05, 0.45, 1.0 - at.y);
  float open = upper < 1.0 ? smoothstep(0.0, 0.25, cut - at.x) : 0.0;
  return across * below * mix(above, 0.75, open) * size.x * 0.085;
}

void MAIN() {
  // The mesh is Qt's sphere, a grid of 50 by 50 cells. Its shape is ignored: the grid is wrapped around the pack, with one
  // half in front and the other in back.
  float column = floor(UV0.x * 50.0 + 0.5);
  float row = clamp(UV0.y * 50.0, 1.0, 49.0);
  float side = column <= 25.0 ? 1.0 : -1.0;
  float across = side > 0.0 ? column / 25.0 : 2.0 - column / 25.0;
  place = vec2(across, mix(lower, upper, (row - 1.0) / 48.0));
  // Skips the jagged edges in the image, because the 3D pack has its own.
  float up = mix(0.016, 0.984, place.y);
  print = vec2(side > 0.0 ? across : 1.0 - across, (upper - up) / (upper - lower));

  float h = bulge(place);
  float away = 0.01;
  vec2 slope = (vec2(bulge(place + vec2(away, 0.0)), bulge(place + vec2(0.0, away))) - h) / (away * size);
  vec3 normal = normalize(vec3(-slope, side));

  // The bulge makes the pack narrower.
  float waist = 1.0 - 0.045 * smoothstep(0.03, 0.4, place.y) * smoothstep(0.03, 0.4, 1.0 - place.y);
  vec3 at = vec3((place.x - 0.5) * waist * size.x, (place.y - 0.5) * size.y, side * (h + 0.5));
  float tooth = 0.5 * size.y - mod(column, 2.0) * 0.016 * size.y;
  at.y = clamp(at.y, -tooth, tooth);

  // The part of the strip that is cut off rolls up toward the viewer.
  if (upper == 1.0 && cut > place.x) {
    float radius = 0.2 * size.x;
    float angle = (cut - place.x) * size.x / radius * 0.55;
    float off = radius * (1.0 - cos(angle));
    at += vec3((cut - 0.5) * size.x - radius * sin(angle) - at.x, off * 0.6, off * 0.8);
    normal.xz = vec2(normal.x * cos(angle) + normal.z * sin(angle), normal.z * cos(angle) - normal.x * sin(angle));
  }
  facing = NORMAL_MATRIX * normal;
  vec4 world = MODEL_MATRIX * vec4(at, 1.0);
  eye = CAMERA_POSITION - world.xyz;
  POSITION = VIEWPROJECTION_MATRIX * world;
}
