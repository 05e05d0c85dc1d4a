VARYING vec2 place;
VARYING vec2 print;
VARYING vec3 facing;
VARYING vec3 eye;

float hill(float away) { return exp(-away * away); }

// Reflection of the arena lights in the foil.
float lamps(vec3 direction) {
  float slant = direction.x - 0.3 * direction.y;
  return 0.9 * hill((slant - 0.42) * 9.0) + 0.35 * hill((slant + 0.5) * 4.0) + 0.3 * smoothstep(0.25, 0.9, direction.y);
}

void MAIN() {
  vec3 n = normalize(facing);
  vec3 look = normalize(eye);
  bool inside = dot(n, look) < 0.0;
  if (inside) n = -n;

  // The foil has creases near the sealed ends, and the seals themselves are ribbed.
  float end = min(place.y, 1.0 - place.y);
  float gathered = smoothstep(0.34, 0.08, end) * step(0.082, end);
  n.x += 0.11 * gathered * sin(place.x * 44.0 + 3.0 * sin(place.x * 9.0));
  n.x += 0.45 * step(end, 0.082) * sin(place.x * 205.0);
  n.xy += 0.035 * vec2(sin(place.y * 17.0 + 5.0 * place.x), sin(place.x * 15.0 - 7.0 * place.y));
  n = normalize(n);

  vec3 shade = texture(art, print).rgb;
  float lit = 0.42 + 0.62 * max(0.0, dot(n, normalize(vec3(-0.25, 0.55, 1.0))));
  float mirrored = lamps(reflect(-look, n));
  float edge = pow(max(0.0, 1.0 - dot(n, look)), 4.0);
  shade = shade * lit + (0.5 * shade + 0.5) * (0.5 * mirrored + 0.35 * edge);

  // Light shines out of the opening.
  float open = smoothstep(0.0, 0.08, cut - place.x) * (upper < 1.0 ? 1.0 : 0.0);
  vec3 glow = vec3(1.0, 0.86, 0.42);
  if (inside) shade = mix(vec3(0.55), glow * 1.1, open);
  shade += glow * open * exp((place.y - upper) * 32.0);
  FRAGCOLOR = vec4(shade, 1.0);
}
