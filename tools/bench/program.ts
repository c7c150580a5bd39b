interface Shaders {
  readonly VERTEX_SHADER: string;
  readonly FRAGMENT_SHADER: string;
}

/** Selects these shaders for drawing, and binds a buffer for their attribute `corner`, two numbers for each vertex. */
export function openProgram(gl: WebGL2RenderingContext, shaders: Shaders): void {
  const program = gl.createProgram();
  for (const kind of ['VERTEX_SHADER', 'FRAGMENT_SHADER'] as const) {
    const shader = gl.createShader(gl[kind])!;
    gl.shaderSource(shader, shaders[kind]);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  gl.useProgram(program);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  const place = gl.getAttribLocation(program, 'corner');
  gl.enableVertexAttribArray(place);
  gl.vertexAttribPointer(place, 2, gl.FLOAT, false, 0, 0);
}
